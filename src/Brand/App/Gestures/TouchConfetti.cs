using Engine;
using Lumora.Kit;

namespace Lumora.App;

/// <summary>Where nothing can be touched, a touch is answered all the same: confetti pops under the finger.</summary>
public sealed class TouchConfetti : Component
{
    /// <summary>Answers beside all buttons; otherwise it answers while touch is blocked.</summary>
    [Setting] public bool isBeside;

    public override void OnFrame()
    {
        if (Input.Phase == PointerPhase.Pressed && IsNothingThere) Pop();
    }

    private bool IsNothingThere => LumoMainController.Instance.TouchEnable ? isBeside && EventSystem.Touched is null : !isBeside;

    private void Pop()
    {
        var burst = new SceneObject("Confetti", Object);
        InterfaceRect.For(burst).Size = default;
        burst.Transform.Position = InterfaceSpace.ToWorld(Input.Pointer);
        burst.Add<ConfettiBurst>(static c => (c.count, c.speed) = (14, 440));
        LumoAudio.PlaySound("sound_effect/popup");
    }
}
