/*
 * Checks that a medal earned before signing in is handed over once, and that this is still
 * remembered after the game is killed and started again.
 */
using Game.Jobs;
using Lumora.App;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The lid is slammed after medals were handed over.</summary>
public sealed class KilledMedalTests : KilledGame
{
    private const string Medal = "achievement_weddingguru_i";

    private void SignIn()
    {
        LumoGcGpgsService.Instance.SetAgeGateAge(13);
        LumoGcGpgsService.Instance.ShowAgeGatePopup();
        Player.Frames(3);
    }

    [Fact]
    public void A_medal_is_handed_over_once()
    {
        for (var i = 0; i < 11; i++) The<GameCenterRecordModel>().AddRoleBehavior(GameCenterData.KEY_WEDDINGGURU);
        SignIn();
        Assert.Equal([Medal], LocalGames.TakeNewMedals([Medal]));
        Kill();
        // The new game has to sign in again; the medal is then owned but no longer new.
        SignIn();
        Assert.True(LocalGames.HasMedal(Medal));
        Assert.Empty(LocalGames.TakeNewMedals([Medal]));
    }
}
