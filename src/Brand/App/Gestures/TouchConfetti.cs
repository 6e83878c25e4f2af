using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Lumora.App;

/// <summary>No touch is left without an answer: where nobody hears it, confetti pops under the finger.</summary>
public sealed class TouchConfetti : Component
{
    /// <summary>So short that none of it comes down on the faces below.</summary>
    private const float Seconds = 1.1f;

    private static bool _isAnswered;

    private bool _isUnheard;
    private Vector2 _start;

    /// <summary>Somebody in the scene answers the finger that is being lifted: on their face, confetti would look like spots.</summary>
    public static void LeaveOut() => _isAnswered = true;

    public override void OnFrame()
    {
        if (Input.Phase == PointerPhase.Pressed)
        {
            _isAnswered = false;
            var isBlocked = !LumoMainController.Instance.TouchEnable;
            if (isBlocked) Pop();
            // It may still become a drag, which lists and people hear.
            (_isUnheard, _start) = (!isBlocked && !IsHeardBy(EventSystem.Pressed), Input.Pointer);
        }
        if (Input.Phase == PointerPhase.Released && _isUnheard && !_isAnswered && Vector2.Distance(Input.Pointer, _start) < EventSystem.DragThreshold) Pop();
    }

    private static bool IsHeardBy(SceneObject? pressed) =>
        Alive(pressed) && pressed.Get<Control>() is not { IsUsable: false } && pressed.Get<LumoUINormalButton>() is not { handleClick: false, pressScale.Used: false };

    private void Pop()
    {
        var burst = new SceneObject("Confetti", Object);
        InterfaceRect.For(burst).Size = default;
        burst.Transform.Position = InterfaceSpace.ToWorld(Input.Pointer);
        burst.Add<ConfettiBurst>(static c => (c.count, c.speed, c.seconds, c.fliesInPause) = (14, 440, Seconds, true));
        LumoAudio.PlaySound("sound_effect/popup");
    }
}
