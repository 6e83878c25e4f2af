using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Lets any control shrink under the finger that is no button of ours.</summary>
public sealed class ButtonScaleEffect : Component, IPointerDown, IPointerUp
{
    [Setting] public float _downScale = 0.85f;
    [Setting] public float _downDuration = 0.2f;
    [Setting] public float _upDuration = 0.15f;

    public void OnPointerDown(PointerEvent e) => Run(1, _downScale, _downDuration);

    public void OnPointerUp(PointerEvent e) => Run(Transform.LocalScale.X, 1, _upDuration);

    private void Run(float begin, float end, float duration)
    {
        StopAllRoutines();
        StartRoutine(Scale(begin, end, duration));
    }

    /// <summary>By the fixed step: it takes the same number of frames on every machine.</summary>
    private IEnumerator Scale(float begin, float end, float duration)
    {
        for (var time = 0f; time < duration; time += Time.FixedStep)
        {
            Transform.LocalScale = new Vector3(begin + (end - begin) * time / duration);
            yield return null;
        }
        Transform.LocalScale = new Vector3(end);
    }

    public override void OnDeactivated() => Transform.LocalScale = Vector3.One;
}
