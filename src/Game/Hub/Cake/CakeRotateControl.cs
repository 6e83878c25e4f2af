using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>
/// Turns the cake on its stand. By itself it looks from side to side, because topper and bow, or a heart, are nothing from behind; a finger
/// turns it anywhere, and it goes on round in the finger's direction.
/// </summary>
public sealed class CakeRotateControl : Component
{
    private const float DegreesPerSecond = 12, DegreesPerUnit = 0.3f, FrontSeconds = 0.5f;

    /// <summary>So far it looks to each side.</summary>
    private const float Aside = 8;

    /// <summary>Under a finger the stand ticks each time that it has turned so far.</summary>
    private const float DegreesPerTick = 12;

    /// <summary>What turns by itself.</summary>
    [Setting] public QVRotate m_RotateTarget = null!;

    private CakeRotateButton? m_RotateButton;
    private float _sinceTick;
    private bool _goesRound;
    private Tween? _toFront;

    /// <summary>The cake and its stand hang below it.</summary>
    public SceneObject RotateRoot => m_RotateTarget.Object;

    /// <param name="collider">Where a finger turns the cake.</param>
    /// <param name="rotateButton">Lets it stand still.</param>
    public void SetRotateCollider(CakeTurnArea collider, CakeRotateButton rotateButton)
    {
        (collider.Control, m_RotateButton) = (this, rotateButton);
        rotateButton.OnClickAction = SetRotateEnable;
    }

    public void SetRotateEnable(bool paused) => m_RotateTarget.Enabled = !paused;

    /// <summary>Like a pendulum, fastest at the front.</summary>
    public override void OnFrame()
    {
        if (_goesRound || !m_RotateTarget.Enabled) return;
        const float Pull = DegreesPerSecond / Aside;
        m_RotateTarget.speed -= MathF.IEEERemainder(RotateRoot.Transform.LocalEuler.Y, 360) * Pull * Pull * Time.Delta;
    }

    /// <summary>What only one side has is new there, and a finger has turned it away.</summary>
    public void ShowFront()
    {
        if (!_goesRound) return;
        _toFront?.Cancel();
        _toFront = Tweens.RotateLocal(RotateRoot, default, FrontSeconds).With(Ease.InOutSine).OnComplete(() => _goesRound = false);
    }

    public void Drag(float units)
    {
        _toFront?.Cancel();
        _goesRound = true;
        m_RotateTarget.Enabled = false;
        m_RotateTarget.Transform.Turn(Vector3.UnitY, units * DegreesPerUnit, TurnSpace.Self);
        _sinceTick += Math.Abs(units * DegreesPerUnit);
        if (_sinceTick >= DegreesPerTick)
        {
            _sinceTick %= DegreesPerTick;
            LumoAudio.PlaySound(GameAudioId.cake_turn);
        }
        if (units != 0) m_RotateTarget.speed = units > 0 ? DegreesPerSecond : -DegreesPerSecond;
    }

    public void EndDrag() => SetRotateEnable(m_RotateButton is { InPause: true });

    public static CakeRotateControl Create(SceneObject root)
    {
        var turning = root.Add<QVRotate>(static r => (r.speed, r.m_Rotate_Y) = (DegreesPerSecond, true));
        return root.Add<CakeRotateControl>(c => c.m_RotateTarget = turning);
    }
}
