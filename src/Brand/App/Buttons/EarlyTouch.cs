using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Children touch what still slides in. While it does, touch is blocked and moving things are easily missed; so the last touch is kept, and
/// answered by the button that has come to rest below the finger.
/// </summary>
/// <param name="owner">With it, the touch is forgotten.</param>
public sealed class EarlyTouch(Component owner)
{
    /// <summary>Whoever blocks touch for the movement lifts that soon after it.</summary>
    private const int PatientFrames = 5;

    private Vector2? _touched;

    /// <summary>A routine that lasts as long as the movement, and then has the touch answered.</summary>
    /// <param name="owner">With it, the touch is forgotten.</param>
    /// <param name="movement">What slides in.</param>
    public static IEnumerator Watch(Component owner, Tween movement)
    {
        var touch = new EarlyTouch(owner);
        while (!movement.IsEnded)
        {
            yield return null;
            touch.Look();
        }
        touch.Answer();
    }

    /// <summary>For each frame.</summary>
    /// <returns>A finger has just come down.</returns>
    public bool Look()
    {
        if (Input.Phase != PointerPhase.Pressed) return false;
        // What can be touched already answers by itself.
        _touched = LumoMainController.Instance.TouchEnable && ButtonAt(Input.Pointer) is not null ? null : Input.Pointer;
        return true;
    }

    /// <summary>What was touched has gone.</summary>
    public void Forget() => _touched = null;

    /// <summary>What was touched has gone, unless it is this button, which stays.</summary>
    public void ForgetUnlessOn(LumoUINormalButton button)
    {
        if (_touched is not { } point) return;
        var place = button.Transform.ToLocal(InterfaceSpace.ToWorld(point));
        if (!button.Object.Rect!.Contains(new Vector2(place.X, place.Y))) Forget();
    }

    /// <summary>Everything lies where it belongs.</summary>
    public void Answer()
    {
        if (_touched is { } point && !LumoMainController.Instance.TouchEnable) owner.StartRoutine(Answer(point));
    }

    private static IEnumerator Answer(Vector2 point)
    {
        for (var i = 0; i < PatientFrames && !LumoMainController.Instance.TouchEnable; i++) yield return null;
        ButtonAt(point)?.Tap();
    }

    private static LumoUINormalButton? ButtonAt(Vector2 point) => EventSystem.ElementAt(point)?.GetInParents<LumoUINormalButton>();
}
