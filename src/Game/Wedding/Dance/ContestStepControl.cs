using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Lets the player put a dance together from moves.</summary>
public sealed class ContestStepControl : GameBackView
{
    private WeddingRoleControl m_RoleControl = null!;

    public static ContestStepControl Create(SceneObject parent) => new SceneObject("wedding_popup_selectstep", parent).Add<ContestStepControl>();

    /// <summary>Who shows a move when it is touched. Before the first frame.</summary>
    public void SetRoleControl(WeddingRoleControl roleControl) => m_RoleControl = roleControl;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_RoleControl.Stop();
        SceneObject.Destroy(Object);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectStep);
    }
}
