using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>For those who test the game: ends the tutorial, or lets it begin again, until the program ends.</summary>
public sealed class GameSkipFirstFlowButton : LumoUINormalButton
{
    [Setting] public Text m_ftueStatus { get; set; } = null!;

    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        if (!LumoDebugSettingsData.Instance.IsGodModeEnabled) Object.SetActive(false);
        UpdateDebugStatus();
    }

    private void UpdateDebugStatus() => m_ftueStatus.Content = RoleStateModel.IsFtueFinished.ToString();

    protected override void OnClick()
    {
        base.OnClick();
        RoleStateModel.IsFtueFinished = !RoleStateModel.IsFtueFinished;
        UpdateDebugStatus();
    }
}
