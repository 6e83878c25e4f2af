/*
 * Runs the game's device services against the simulated device: medals and scores after signing
 * in, permission requests, alerts and saving pictures. A fresh RunningGame backs each test.
 * Requests and alerts are routines started on the plugin manager, so their answers arrive through
 * callbacks only after the player has been given time to run. SimulatedPermissions.IsRefusing
 * decides how the device answers and is switched in the middle of some tests.
 */
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Medals, scores, permissions and alerts, answered by the simulated device.</summary>
public sealed class DeviceServiceTests : IDisposable
{
    private const string Storage = LumoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE;

    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    private static LumoPluginManager Plugins => LumoMainController.Instance.PluginManager;

    /// <summary>
    /// The age has to be set before the popup is shown, and a few frames must pass before the
    /// outcome can be read. With 12 the service stays unready and reports nothing; with 13 the
    /// waiting medals are reported.
    /// </summary>
    private void SignIn(int age)
    {
        LumoGcGpgsService.Instance.SetAgeGateAge(age);
        LumoGcGpgsService.Instance.ShowAgeGatePopup();
        _game.Player.Frames(3);
    }

    [Fact]
    public void What_was_earned_before_the_sign_in_is_reported_at_it()
    {
        var record = The<GameCenterRecordModel>();
        // All of this is recorded before any sign-in, so the medals expected below can only come
        // from reporting it afterwards.
        for (var i = 0; i < 11; i++) record.AddRoleBehavior(GameCenterData.KEY_WEDDINGGURU);
        record.AddCountData(GameCenterData.KEY_EXPERIENCEDPLANNER, 15, "", static _ => { });
        record.AddHistory(GameCenterData.KEY_CAKEDECORATOR, ["a", "b", "c"], static _ => { });
        The<GameSaveModule>().LevelData.ScoreNum = 70;
        SignIn(12);
        Assert.False(LumoGcGpgsService.Instance.IsGcGpgsReady);
        Assert.Empty(Won);
        SignIn(13);
        string[] expected =
        [
            "achievement_experiencedplanner_i", "achievement_experiencedplanner_ii", "achievement_weddingguru_i", "achievement_cakedecorator",
        ];
        Assert.Equal(expected, Won);
        // After a restart the same medals must still be there, none missing and none added.
        _game.Restart(properly: true);
        Assert.Equal(expected, Won);
        // A lower score sent later must not replace the better one: 70 stays although 50 is sent.
        The<GameCenterData>().SendLeaderBoard(50);
        Assert.Equal(70, LocalGames.BestScore(GameCenterData.Leaderboard));
    }

    /// <summary>
    /// Lists the medals in the order of GameCenterData.Medals, not in the order they were won. That
    /// is why the planner medals come first in the expected array although the guru behaviour was
    /// recorded before them.
    /// </summary>
    private static IEnumerable<string> Won => GameCenterData.Medals.SelectMany(static m => m).Where(LocalGames.HasMedal);

    /// <summary>
    /// The result has three states: true or false once the callback has run, and null when a second
    /// has passed without an answer, as when a popup is waiting for a button.
    /// </summary>
    private bool? Request(string permission)
    {
        bool? answer = null;
        Plugins.StartRoutine(Plugins.RequestPermission(permission, "please", granted => answer = granted));
        _game.Player.Seconds(1);
        return answer;
    }

    /// <summary>
    /// Single throws unless exactly one active button has the key. The buttons are pressed one
    /// after another with no frame in between, and only then does time pass, so two keys count as
    /// presses within the same frame.
    /// </summary>
    private void Press(params string[] keys)
    {
        foreach (var key in keys) SceneObject.FindAll<LumoUINormalButton>().Single(b => b.ButtonKey == key && b.Object.ActiveInHierarchy).OnButtonClick();
        _game.Player.Seconds(1);
    }

    [Fact]
    public void Who_refused_is_shown_the_settings_the_next_time()
    {
        Assert.True(Request(Storage));
        Assert.False(Request("android.permission.UNKNOWN"));
        SimulatedPermissions.IsRefusing = true;
        Assert.False(Request(Storage));
        Assert.Equal(2, Preferences.GetInt(LumoPluginManager.PermissionRequestFlag));

        // Both permissions of the storage share the refusal.
        bool? answer = null;
        Plugins.StartRoutine(Plugins.RequestPermission(LumoPluginManager.PERMISSION_READ_EXTERNAL_STORAGE, "please", granted => answer = granted));
        _game.Player.Seconds(1);
        // Null shows that the request is held up by the popup instead of being refused at once;
        // the press that follows turns it into false.
        Assert.Null(answer);
        Press(PermissionPopupControl.Two);
        Assert.False(answer);

        Plugins.StartRoutine(Plugins.RequestPermission(Storage, "please", granted => answer = granted));
        _game.Player.Seconds(1);
        // The refusal is lifted while the popup is still open, as if the player had allowed it in
        // the settings, so pressing One ends in true.
        SimulatedPermissions.IsRefusing = false;
        Press(PermissionPopupControl.One);
        Assert.True(answer);
        Assert.False(LumoMainController.isPopupShowing);
    }

    [Fact]
    public void Each_alert_has_its_own_answer()
    {
        var answers = new List<string>();
        // The first alert is still unanswered when the second opens, so the back key must reach
        // the second. That one has no second button, and back answers it with True. The first is
        // then answered with False by its own button, which gives the order "2 True", "1 False".
        Plugins.StartRoutine(Plugins.ShowAlert("1", "", "yes", "no", first => answers.Add($"1 {first}")));
        _game.Player.Seconds(1);
        Plugins.StartRoutine(Plugins.ShowAlert("2", "", "yes", "", first => answers.Add($"2 {first}")));
        _game.Player.Seconds(1);
        _game.Player.Back();
        _game.Player.Seconds(1);
        // The second press comes too late.
        Press(PermissionPopupControl.Two, PermissionPopupControl.One);
        SimpleAlertView.Show("3", "", "fine", onClick: text => answers.Add(text));
        _game.Player.Seconds(1);
        _game.Player.Back();
        _game.Player.Seconds(1);
        Assert.Equal(["2 True", "1 False", "fine"], answers);
    }

    [Fact]
    public void A_picture_that_may_not_be_saved_stays_where_it_is()
    {
        SimulatedPermissions.IsRefusing = true;
        var picture = Path.Combine(Host.Settings.CacheFolder, "5.jpg");
        SafeFile.Write(picture, [0xFF, 0xD8, 1]);
        bool? outcome = null;
        The<SaveImageSignal>().Dispatch(picture, isSaved => outcome = isSaved);
        _game.Player.Seconds(1);
        Assert.False(outcome);
        Assert.True(File.Exists(picture));
        SimulatedPermissions.IsRefusing = false;
        The<SaveImageSignal>().Dispatch(picture, isSaved => outcome = isSaved);
        _game.Player.Seconds(1);
        Assert.True(outcome);
        // Saving moves the picture: once it is allowed, the file is gone from the cache folder and
        // lies in the pictures folder under the same name.
        Assert.Equal((false, true), (File.Exists(picture), File.Exists(Path.Combine(Host.Settings.PicturesFolder, "5.jpg"))));
    }

    /// <summary>As when another program holds it. In the folder that the passing ones are read from here, nothing can be deleted.</summary>
    [Fact]
    public void A_saved_picture_is_saved_even_if_its_passing_file_stays()
    {
        // The trick below needs /proc, so on other systems the test returns early and counts as
        // passed.
        if (!OperatingSystem.IsLinux()) return;
        var cache = Host.Settings.CacheFolder;
        // A link cannot be created where a directory already stands.
        if (Directory.Exists(cache)) Directory.Delete(cache, recursive: true);
        Directory.CreateSymbolicLink(cache, "/proc");
        bool? outcome = null;
        The<SaveImageSignal>().Dispatch(Path.Combine(cache, "version"), isSaved => outcome = isSaved);
        _game.Player.Seconds(1);
        // Deletes only the link, not what it points to. It comes before the assertion, so the link
        // is gone even if that fails.
        Directory.Delete(cache);
        Assert.True(outcome);
    }
}
