using System.Collections;
using Engine;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Plays the dance that the player has put together.</summary>
public sealed class VowstepControl : GameView
{
    [Setting] public WeddingRoleControl m_RoleContrl = null!;
    [Setting] public WeddingCameraControl m_CameraControl = null!;

    /// <summary>What shows over the dance hangs below it.</summary>
    [Setting] public SceneObject m_UIRoot = null!;

    public VowstepUIControl? UIControl { get; private set; }

    /// <summary>A routine; its end is told as a step's.</summary>
    public IEnumerator PlayAnimation()
    {
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.Dance);
        yield break;
    }
}
