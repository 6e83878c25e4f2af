using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Sways between two places for as long as its object is seen, such as an arrow that points at something.</summary>
public sealed class TweenPosition : Component
{
    private Tween? _move;

    [Setting] public Vector3 from;
    [Setting] public Vector3 end;

    /// <summary>Seconds for one way.</summary>
    [Setting] public float move_time = 0.5f;

    public override void OnActivated()
    {
        Transform.LocalPosition = from;
        _move = Tweens.MoveLocal(Object, end, move_time).With(Ease.InOutSine).PingPong();
    }

    public override void OnDeactivated() => Stop();

    public void Stop() => _move?.Cancel();
}
