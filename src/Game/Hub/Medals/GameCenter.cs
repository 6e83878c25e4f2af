using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The buttons that lead to the player's medals and score, for those who may use the game service.</summary>
public sealed class GameCenter : GameView
{
    /// <summary>One button for both, where the service has a place of its own.</summary>
    [Setting] public SceneObject GameCenterIOS = null!;

    /// <summary>The medals.</summary>
    [Setting] public SceneObject GameCenterGP = null!;

    /// <summary>The score.</summary>
    [Setting] public SceneObject LeaderBoardGP = null!;

    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    protected override void AddListeners() => Listen(uiButtonClickSignal, OnButtonClick);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var (isAllowed, isShared) = (LumoGcGpgsService.Instance.IsGcGpgsAllowed, OperatingSystem.IsIOS());
        GameCenterIOS.SetActive(isAllowed && isShared);
        GameCenterGP.SetActive(isAllowed && !isShared);
        LeaderBoardGP.SetActive(isAllowed && !isShared);
    }

    private void OnButtonClick(LumoUINormalButton button)
    {
        if (!Object.ActiveInHierarchy || button.UseButtonID) return;
        if (button.ButtonKey == "Profile_GameCenter") LumoGcGpgsService.Instance.ShowLeaderboard();
        else if (button.ButtonKey == "Profile_Achievement") LumoGcGpgsService.Instance.ShowAchievements();
        else return;
        UnheardClicks.Take(button);
    }
}
