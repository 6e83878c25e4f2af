/*
 * Turns the player's deeds into achievements and sends them to the game service. Deeds come in
 * three ways: AddItem counts one more, SetItemCount takes a total, and AddUserData collects
 * distinct things. The first two meet in SetItemCount, where RecordModel remembers which steps
 * were reported; the third ends in CheckHistory. Init ties ReportAll to the sign-in event, which
 * sends again what the records show as reached.
 */
using Engine;

namespace Game.Jobs;

/// <summary>What the game's scenes tell of the player's deeds, and the achievements that those earn.</summary>
public sealed class GameCenterData
{
    /// <summary>
    /// RecordModel stores its counts and histories under the values of these keys, so changing a
    /// value cuts players off from the progress already kept under it.
    /// </summary>
    public const string KEY_EXPERIENCEDPLANNER = "key_experiencedplanner";
    public const string KEY_WEDDINGGURU = "key_weddingguru";
    public const string KEY_EAGERTOPLEASE = "key_allttar";
    public const string KEY_CHOREOGRAPHER = "key_choreographer";
    public const string KEY_COMPLETIONIST = "key_completionist";
    public const string KEY_READYFORWORK = "achievement_readyforwork";
    public const string KEY_CAKEDECORATOR = "achievement_cakedecorator";
    public const string KEY_DESTINATIONDIVA = "achievement_destinationdiva";
    public const string KEY_EXCELLENTPLANNER = "achievement_excellentplanner";
    public const string KEY_THOROUGHPLANNER = "achievement_thoroughplanner";

    public const string Leaderboard = "leaderboard_vowstep";

    /// <summary>
    /// Names and counts go together by index, and the counts must rise, because SetItemCount and
    /// ReportAll stop at the first one that is too high. Where there is a single step, the key is
    /// also the achievement's name.
    /// </summary>
    private static readonly Dictionary<string, AchieveConfigData> Achievements = new()
    {
        [KEY_EXPERIENCEDPLANNER] = InThreeSteps("achievement_experiencedplanner", 5, 15, 30),
        [KEY_WEDDINGGURU] = InThreeSteps("achievement_weddingguru", 10, 20, 50),
        [KEY_EAGERTOPLEASE] = InThreeSteps("achievement_eagertoplease", 25, 50, 100),
        [KEY_CHOREOGRAPHER] = InThreeSteps("achievement_choreographer", 3, 8, 16),
        [KEY_COMPLETIONIST] = InThreeSteps("achievement_completionist", 5, 25, 50),
        [KEY_READYFORWORK] = new([KEY_READYFORWORK], [1]),
        [KEY_CAKEDECORATOR] = new([KEY_CAKEDECORATOR], [3]),
        [KEY_DESTINATIONDIVA] = new([KEY_DESTINATIONDIVA], [3]),
        [KEY_EXCELLENTPLANNER] = new([KEY_EXCELLENTPLANNER], [1]),
        [KEY_THOROUGHPLANNER] = new([KEY_THOROUGHPLANNER], [12]),
    };

    [Inject] public GameCenterRecordModel RecordModel { get; set; } = null!;
    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;

    private static LumoGcGpgsService Service => LumoGcGpgsService.Instance;

    /// <summary>Names of all medals, those of one kind together.</summary>
    public static IEnumerable<IReadOnlyList<string>> Medals => Achievements.Values.Select(static a => a.names);

    [PostConstruct]
    public void Init() => Service.SignedIn += ReportAll;

    /// <summary>The player did it once more.</summary>
    public void AddItem(string key) => SetItemCount(key, RecordModel.AddRoleBehavior(key));

    /// <summary>For what is counted elsewhere: earns what that many are worth.</summary>
    public void SetItemCount(string key, int count)
    {
        // A key without an entry earns nothing, though AddItem has already stored its count by
        // then.
        if (!Achievements.TryGetValue(key, out var steps)) return;
        // With key_experiencedplanner and a count of 15, the steps 5 and 15 pass and 30 ends the
        // loop; AddCountData then calls Earn only for a step not reported before.
        for (var i = 0; i < steps.names.Count && steps.parameters[i] <= count; i++)
            RecordModel.AddCountData(key, steps.parameters[i], steps.names[i], Earn);
    }

    /// <summary>
    /// Knows only what AddItem counted: totals given to SetItemCount and things given to
    /// AddUserData don't show here.
    /// </summary>
    public int GetItemCount(string key) => RecordModel.GetItemCount(key);

    /// <summary>For what counts only when it is new.</summary>
    public void AddUserData(string category, params IReadOnlyList<string> items) => RecordModel.AddHistory(category, items, CheckHistory);

    public void SendLeaderBoard(int value) => Service.SetLeaderboardScoreByName(Leaderboard, value);

    /// <summary>The service may have missed what was earned before somebody signed in. Hearing of a medal twice changes nothing for it.</summary>
    private void ReportAll()
    {
        foreach (var (key, steps) in Achievements)
        {
            var reached = RecordModel.GetReached(key);
            for (var i = 0; i < steps.names.Count && steps.parameters[i] <= reached; i++) Earn(steps.names[i]);
        }
        if (GameSaveModule.LevelData.ScoreNum > 0) SendLeaderBoard(GameSaveModule.LevelData.ScoreNum);
    }

    private void CheckHistory(GameHistroyData grown)
    {
        Log.Debug($"Achievement {grown.name} = {grown.end}");
        if (!Achievements.TryGetValue(grown.name, out var steps)) return;
        // Only steps crossed by this growth are earned: for achievement_cakedecorator, growing
        // from 2 to 3 earns it, from 3 to 4 does not. One call may cross several steps.
        for (var i = 0; i < steps.names.Count; i++)
            if (grown.start < steps.parameters[i] && steps.parameters[i] <= grown.end) Earn(steps.names[i]);
    }

    private static void Earn(string achievement)
    {
        Log.Debug($"Achievement {achievement} = {achievement}");
        Service.SetAchievementProgressByName(achievement, 100);
    }

    private static AchieveConfigData InThreeSteps(string name, params int[] counts) => new([name + "_i", name + "_ii", name + "_iii"], counts);
}
