using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Follows the finger. Dropped on its <see cref="m_Goal"/> it goes in and comes back anew, anywhere else it flies home. It tells
/// nobody about clicks, which are only the beginning of a drag here; pieces that want them override
/// <see cref="LumoUINormalButton.OnClick"/>.
/// </summary>
public class LumoUIDragButton : LumoUINormalButton, IBeginDrag, IDrag, IEndDrag, IDragGoal
{
    /// <summary>On the way back, in world units of the interface a second.</summary>
    private const float BackSpeed = 30;

    /// <summary>From here on it is heard on its way back, in world units: a finger that only trembled sent nothing home.</summary>
    private const float HeardDistance = 0.5f;

    private const string BackSound = "sound_effect/fly_home";

    /// <summary>How long it takes to go into what took it.</summary>
    private const double GoInSeconds = 0.15;

    /// <summary>The share of the distance between finger and piece that is left after a second, see <see cref="_gap"/>.</summary>
    private const float GapClosing = 1e-10f;

    private Tween? _back;
    private LiftedLook? _look;
    private TouchBlock _block;
    private bool _isHeld;
    private Vector3 _sizeAtHome = Vector3.One;

    /// <summary>Wherever it was taken hold of, its middle comes to the finger, but not with a jerk.</summary>
    private Vector3 _gap;
    private Vector2 _finger;

    /// <summary>What follows the finger; the button itself when there is none.</summary>
    [Setting] public SceneObject? m_DragTrans;

    /// <summary>On, it flies back; off, it is there at once.</summary>
    [Setting] public bool m_EnableBackAnimation;

    /// <summary>Where it wants to be dropped.</summary>
    [Setting] public DropPlace? m_Goal;

    /// <summary>How much larger it is in the hand, with a shadow below it; at 0 it looks the same as at home.</summary>
    [Setting] public float m_LiftedSize = 1.16f;

    /// <summary>It was let go at this point of the screen.</summary>
    public event Action<LumoUIDragButton, Vector2>? OnDropEvent;

    /// <summary>From the start of a drag until the piece is back.</summary>
    protected bool m_InDrag { get; set; }

    /// <summary>Where the piece was picked up, in the world.</summary>
    protected Vector3 m_StartPos { get; set; }

    /// <summary>Where the piece was picked up, in its parent's space.</summary>
    protected Vector3 m_StartLocalPos { get; set; }

    protected SceneObject Dragged => Living(m_DragTrans) ?? Object;

    protected override bool IsTouchEnabled => !m_InDrag && base.IsTouchEnabled;

    public Vector2 Grip => InterfaceSpace.ToScreen(Transform.ToWorld(new Vector3((Object.Rect!.Min + Object.Rect.Max) / 2, 0)));

    public virtual Vector2? Goal => m_Goal is { IsActiveAndEnabled: true } goal ? goal.Middle : null;

    public virtual bool WorksInHand => false;

    public virtual bool IsHeldStill => false;

    public virtual bool WorksAtTouch => false;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_StartPos = Dragged.Transform.Position;
    }

    protected override void OnButtonPress(bool press)
    {
        if (press && m_InDrag) return;
        if (press) (m_StartPos, m_StartLocalPos) = (Dragged.Transform.Position, Dragged.Transform.LocalPosition);
        base.OnButtonPress(press);
    }

    protected override void OnClick()
    {
        if (audioPlayType == AudioPlayType.Click) PlayTapSound();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (IsTouchEnabled) OnQVDragStart(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (m_InDrag && _back is null) OnQVDragMove(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (m_InDrag && _back is null) OnQVDragEnd(e);
    }

    protected virtual void OnQVDragStart(PointerEvent e)
    {
        if (m_InDrag) return;
        m_InDrag = true;
        OnButtonPress(false);
    }

    protected virtual void OnQVDragMove(PointerEvent e) => MoveTo(e);

    protected virtual void OnQVDragEnd(PointerEvent e)
    {
        if (IsTaken(e.Position)) GoIn();
        else StopDrag();
    }

    /// <summary>Whoever fails to take it, hasn't: it must not hang where it was dropped.</summary>
    protected bool IsTaken(Vector2 screen)
    {
        var isTaken = false;
        Guard.Call(this, b => isTaken = b.OnDrop(screen));
        return isTaken;
    }

    /// <summary>It was let go at a point of the screen. True when something took it: then it doesn't fly home but appears there anew.</summary>
    protected virtual bool OnDrop(Vector2 screen)
    {
        OnDropEvent?.Invoke(this, screen);
        if (!Alive(m_Goal) || !m_Goal.Contains(screen)) return false;
        m_Goal.Take(this);
        return true;
    }

    /// <summary>Takes the piece up: it hangs on the finger until it is home again.</summary>
    protected void Lift(PointerEvent e)
    {
        if (_isHeld) return;
        (_isHeld, _finger) = (true, e.PressPosition);
        _gap = Dragged.Transform.Position - InterfaceSpace.ToWorld(_finger);
        // It may still have been gliding to its place.
        Tweens.Cancel(Dragged);
        if (_look is not { Enabled: true }) _sizeAtHome = Dragged.Transform.LocalScale;
        if (m_LiftedSize > 0) _look = LiftedLook.Lift(Dragged, SizeAtHome, m_LiftedSize);
        else Dragged.Transform.LocalScale = SizeAtHome;
    }

    private Vector3 SizeAtHome => Dragged == Object ? m_OriginalScale : _sizeAtHome;

    protected void MoveTo(PointerEvent e)
    {
        Lift(e);
        _finger = e.Position;
        Follow();
    }

    private void Follow() => Dragged.Transform.Position = InterfaceSpace.ToWorld(_finger) + _gap;

    public override void OnFrame()
    {
        // Somebody else has stopped it on its way home.
        if (_back is { IsEnded: true })
        {
            BeHome();
            Arrive();
        }
        if (!_isHeld || _gap == Vector3.Zero) return;
        _gap = _gap.LengthSquared() < 1e-5f ? Vector3.Zero : _gap * MathF.Pow(GapClosing, Time.RealDelta);
        Follow();
    }

    /// <summary>Hangs the piece below something else; it stays where it is seen.</summary>
    protected void Hang(SceneObject parent)
    {
        if (_look is { Enabled: true }) _look.MoveBelow(parent.Transform);
        else Dragged.Transform.SetParent(parent.Transform);
    }

    /// <summary>Hangs the piece below its home, which may have another size by now: the piece has its own there again.</summary>
    protected void HangAtHome(SceneObject home)
    {
        Hang(home);
        if (_look is { Enabled: true }) _look.RestAt(SizeAtHome);
        else Dragged.Transform.LocalScale = SizeAtHome;
    }

    /// <summary>The piece lies where it belongs, or will after so many seconds.</summary>
    protected void PutDown(double delay = 0)
    {
        _isHeld = false;
        if (_look is not { Enabled: true } look) return;
        if (delay > 0) Tweens.Call(delay, look.Land, look).IgnoringTimeScale();
        else look.Land();
    }

    /// <summary>The piece disappears where it was dropped, and is at home again.</summary>
    protected void GoIn()
    {
        _isHeld = false;
        _look?.GoIn();
        _back = Tweens.Call(_look is null ? 0 : GoInSeconds, () =>
        {
            BeHome();
            _look?.Return();
            Arrive();
        }, this).IgnoringTimeScale();
    }

    /// <summary>Sends the piece home. Nothing else can be touched until it is there.</summary>
    protected virtual void StopDrag()
    {
        if (!m_InDrag || _back is not null) return;
        _isHeld = false;
        if (!m_EnableBackAnimation)
        {
            BeHome();
            Arrive();
            return;
        }
        var piece = Dragged.Transform;
        var home = piece.Parent?.ToWorld(m_StartLocalPos) ?? m_StartLocalPos;
        var way = Vector3.Distance(piece.Position, home);
        if (way > HeardDistance) LumoAudio.PlaySound(BackSound);
        _block = LumoMainController.BlockTouch(this);
        // A pause must not hold it on its way, with touch blocked.
        _back = Tweens.MoveLocal(Dragged, m_StartLocalPos, way / BackSpeed).IgnoringTimeScale().OnComplete(Arrive);
    }

    /// <summary>Puts the piece at once where it was picked up.</summary>
    protected virtual void BeHome() => Dragged.Transform.LocalPosition = m_StartLocalPos;

    private void Arrive()
    {
        _back?.Cancel();
        _back = null;
        _block.Dispose();
        PutDown();
        OnMoveBackFinish();
    }

    protected virtual void OnMoveBackFinish()
    {
        m_InDrag = false;
        OnButtonPress(false);
    }

    /// <summary>A piece that is hidden on its way, because a pop-up opens or its scene goes, is home at once.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (!m_InDrag) return;
        BeHome();
        Arrive();
    }
}
