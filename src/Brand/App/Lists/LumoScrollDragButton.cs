using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// An item of a <see cref="LumoScrollControl"/>. The first movement decides: along the list it scrolls, across it the item comes out
/// and follows the finger. With a piece of its own to drag, the item stays in the list and only the piece comes out. Without a list it
/// can be pulled anywhere, and stays where it is dropped.
/// </summary>
public class LumoScrollDragButton : LumoUIDragButton
{
    /// <summary>The squared way in pixels that decides nothing yet.</summary>
    protected const float MinOffset = 2;

    private SceneObject? _home;

    /// <summary>The list; the nearest one above when there is none.</summary>
    [Setting] public LumoScrollControl? m_ScrollView;

    /// <summary>Off, every drag scrolls.</summary>
    [Setting] public bool m_EnableMove = true;

    /// <summary>Off, it comes out but stays where it is until it is let go: for items that show something of their own under the finger.</summary>
    [Setting] public bool m_EnableSetPos = true;

    /// <summary>Off, it ignores drags.</summary>
    [Setting] public bool m_EnableDrag = true;

    /// <summary>The direction that pulls the item out; <see cref="DragMoveType.Both"/> for any.</summary>
    [Setting] public DragMoveType m_DefaultDragType;

    /// <summary>It goes back wherever it is dropped.</summary>
    [Setting] public bool AutoBack;

    /// <summary>Steeper movements are vertical, in degrees.</summary>
    [Setting] public float MaxAngel = 45;

    /// <summary>What the drag under way turned out to be.</summary>
    protected DragMoveType CurMoveType { get; private set; } = DragMoveType.Both;

    /// <summary>Where the finger went down, in pixels of the screen.</summary>
    protected Vector2 DragStartPos { get; private set; }

    /// <summary>The place among the others that it goes back to.</summary>
    protected int startSiblingIndex { get; private set; }

    protected bool IsOut => _home is not null;

    private LumoScrollControl? List => Living(m_ScrollView) ?? (m_ScrollView = Object.GetInParents<LumoScrollControl>());

    private bool CanComeOut => m_EnableMove || List is null;

    /// <summary>An item that lies outside its list's window can't be taken hold of.</summary>
    public override Vector2? Goal => CanComeOut && m_EnableDrag && (m_InDrag || List is not { } list || list.IsOver(Grip)) ? base.Goal : null;

    public void SetDragEnable(bool enable) => m_EnableDrag = enable;

    /// <summary>As if it had never been dragged.</summary>
    public void InitStatus() => (m_InDrag, CurMoveType) = (false, DragMoveType.Both);

    /// <summary>The item leaves the list: the moment to change what shows under the finger.</summary>
    protected virtual void OnStartDarg() { }

    protected override void OnClick()
    {
        base.OnClick();
        List?.StopMove();
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!m_EnableDrag || m_InDrag) return;
        base.OnQVDragStart(e);
        (CurMoveType, DragStartPos) = (DragMoveType.None, e.PressPosition);
        startSiblingIndex = Dragged.Transform.SiblingIndex;
        if (List is not { } list) return;
        list.InDrag = true;
        list.StopMove();
        if (!m_EnableMove) list.OnDragStart(e);
    }

    protected override void OnQVDragMove(PointerEvent e)
    {
        if (CanComeOut && CurMoveType == DragMoveType.None) Decide(e);
        if (!IsOut) List?.OnDrag(e);
        else if (m_EnableSetPos) MoveTo(e);
    }

    private void Decide(PointerEvent e)
    {
        CurMoveType = GetMoveType(DragStartPos, e.Position);
        if (CurMoveType == DragMoveType.None) return;
        if (List is { } list && CurMoveType == list.DragType) list.OnDragStart(e);
        else if (CurMoveType == m_DefaultDragType) TakeOut(e);
    }

    protected DragMoveType GetMoveType(Vector2 start, Vector2 end)
    {
        if (m_DefaultDragType == DragMoveType.Both) return DragMoveType.Both;
        var way = end - start;
        if (way.LengthSquared() <= MinOffset) return DragMoveType.None;
        var angle = MathF.Atan2(MathF.Abs(way.Y), MathF.Abs(way.X)) * 180 / MathF.PI;
        return angle > MaxAngel ? DragMoveType.Vertical : DragMoveType.Horizontal;
    }

    private void TakeOut(PointerEvent e)
    {
        _home = Dragged.Parent;
        if (Dragged == Object) List?.SetGridEnable(false);
        OnStartDarg();
        Lift(e);
        if (List is { } list) Hang(list.DragRootObj);
    }

    protected override void OnQVDragEnd(PointerEvent e)
    {
        if (!IsOut)
        {
            List?.OnDragEnd(e);
            EndDrag();
        }
        else if (IsTaken(e.Position)) GoIn();
        else if (AutoBack || !m_EnableSetPos || Dragged != Object || IsKeptByList(e.Position)) GoBack();
        else
        {
            // It stays where it was dropped, and the others close the gap.
            _home = null;
            EndDrag();
            PutDown();
            List?.UpdateGrid(true);
        }
    }

    private bool IsKeptByList(Vector2 screen) => List is { } list && (!list.Enable_Stay_Outside || list.IsOver(screen));

    private void GoBack()
    {
        if (Dragged == Object && List is { Enable_Insert_Action: true, HasDirection: true } list)
        {
            _home = null;
            EndDrag();
            list.Insert(Object, startSiblingIndex);
            PutDown(LumoScrollControl.MoveSeconds);
            return;
        }
        ReturnToParent();
        StopDrag();
    }

    private void ReturnToParent()
    {
        var home = _home;
        _home = null;
        if (!Alive(home)) return;
        HangAtHome(home);
        Dragged.Transform.SiblingIndex = startSiblingIndex;
    }

    private void EndDrag()
    {
        InitStatus();
        List?.InDrag = false;
    }

    protected override void BeHome()
    {
        ReturnToParent();
        base.BeHome();
    }

    protected override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        EndDrag();
        List?.SetGridEnable(true);
    }
}
