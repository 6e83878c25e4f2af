using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Follows the finger and goes back to where it was picked up. It tells nobody about clicks, which are only the beginning of a drag
/// here; pieces that want them override <see cref="LumoUINormalButton.OnClick"/>.
/// </summary>
public class LumoUIDragButton : LumoUINormalButton, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>On the way back, in world units of the interface a second.</summary>
    private const float BackSpeed = 30;

    private Tween? _back;
    private bool _blocksTouch;

    /// <summary>What follows the finger; the button itself when there is none.</summary>
    [Setting] public SceneObject? m_DragTrans;

    /// <summary>Off, it jumps back.</summary>
    [Setting] public bool m_EnableBackAnimation = true;

    /// <summary>From the start of a drag until the piece is back.</summary>
    protected bool m_InDrag { get; set; }

    /// <summary>Where the piece was picked up, in its parent's space.</summary>
    protected Vector3 m_StartLocalPos { get; set; }

    protected SceneObject Dragged => Living(m_DragTrans) ?? Object;

    protected override bool IsTouchEnabled => !m_InDrag && base.IsTouchEnabled;

    protected override void OnButtonPress(bool press)
    {
        if (press) m_StartLocalPos = Dragged.Transform.LocalPosition;
        base.OnButtonPress(press);
    }

    protected override void OnClick() { }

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
        m_InDrag = true;
        OnButtonPress(false);
    }

    protected virtual void OnQVDragMove(PointerEvent e) => MoveTo(e.Position);

    protected virtual void OnQVDragEnd(PointerEvent e) => StopDrag();

    protected void MoveTo(Vector2 screen) => Dragged.Transform.Position = InterfaceSpace.ToWorld(screen);

    /// <summary>Sends the piece home. Nothing else can be touched until it is there.</summary>
    protected void StopDrag()
    {
        if (!m_InDrag || _back is not null) return;
        var piece = Dragged.Transform;
        var home = piece.Parent?.ToWorld(m_StartLocalPos) ?? m_StartLocalPos;
        var seconds = m_EnableBackAnimation ? Vector3.Distance(piece.Position, home) / BackSpeed : 0;
        _blocksTouch = LumoMainController.Instance.TouchEnable;
        LumoMainController.Instance.SetTouchEnable(false);
        _back = Tweens.MoveLocal(Dragged, m_StartLocalPos, seconds).OnComplete(Arrive);
    }

    private void Arrive()
    {
        _back = null;
        GiveTouchBack();
        OnMoveBackFinish();
    }

    protected virtual void OnMoveBackFinish() => m_InDrag = false;

    /// <summary>A piece that is destroyed on its way home must not leave the game untouchable.</summary>
    public override void OnDestroyed()
    {
        _back?.Cancel();
        GiveTouchBack();
        base.OnDestroyed();
    }

    private void GiveTouchBack()
    {
        if (_blocksTouch && Alive(LumoMainController.Instance)) LumoMainController.Instance.GiveTouchBack();
        _blocksTouch = false;
    }
}
