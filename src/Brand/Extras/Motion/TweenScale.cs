/*
 * Supplies the round that TweenLoop repeats: jump back to StartScale, then animate to EndScale
 * over m_time.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Grows or shrinks again and again.</summary>
public sealed class TweenScale : TweenLoop
{
    [Setting] public Vector3 StartScale { get; set; } = Vector3.One;

    /// <summary>
    /// Equal to StartScale by default, so nothing visibly changes until one of them is set.
    /// </summary>
    [Setting] public Vector3 EndScale { get; set; } = Vector3.One;

    protected override void Idle() => Transform.LocalScale = StartScale;

    protected override bool Begin()
    {
        Idle();
        QVAction.ScaleTo(Object, EndScale, m_time);
        return true;
    }
}
