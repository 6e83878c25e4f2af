using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Children touch what still slides in. While it does, touch is blocked and moving things are easily missed; so the last touch is kept, and
/// answered by the button that has come to rest below the finger.
/// </summary>
public static class EarlyTouch
{
    /// <summary>Whoever blocks touch for the movement lifts that soon after it.</summary>
    private const int PatientFrames = 5;

    /// <summary>A routine that lasts as long as the movement.</summary>
    /// <param name="owner">With it, the touch is forgotten.</param>
    /// <param name="movement">What slides in.</param>
    public static IEnumerator Watch(Component owner, Tween movement)
    {
        Vector2? touched = null;
        while (!movement.IsEnded)
        {
            yield return null;
            if (Input.Phase == PointerPhase.Pressed) touched = Input.Pointer;
        }
        if (touched is { } point && !LumoMainController.Instance.TouchEnable) owner.StartRoutine(Answer(point));
    }

    private static IEnumerator Answer(Vector2 point)
    {
        for (var i = 0; i < PatientFrames && !LumoMainController.Instance.TouchEnable; i++) yield return null;
        if (EventSystem.ElementAt(point)?.GetInParents<LumoUINormalButton>() is { } button) button.Tap();
    }
}
