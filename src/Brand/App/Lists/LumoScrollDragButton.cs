using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// An item of a <see cref="LumoScrollControl"/>. The first movement decides: along the list it scrolls, across it the item comes out
/// and follows the finger. With a piece of its own to drag, the item stays in the list and only the piece comes out.
/// </summary>
public class LumoScrollDragButton : LumoUIDragButton
{
    /// <summary>Steeper movements are vertical, in degrees.</summary>
    private const float MaxAngel = 45;

    private SceneObject? _home;
    private int _index;

    /// <summary>The list; the nearest one above when there is none.</summary>
    [Setting] public LumoScrollControl? m_ScrollView;

    /// <summary>Off, every drag scrolls.</summary>
    [Setting] public bool m_EnableMove = true;

    /// <summary>The direction that pulls the item out; <see cref="DragMoveType.Both"/> for any.</summary>
    [Setting] public DragMoveType m_DefaultDragType;

    /// <summary>It goes back wherever it is dropped.</summary>
    [Setting] public bool AutoBack;

    /// <summary>What the drag under way turned out to be.</summary>
    protected DragMoveType CurMoveType { get; private set; } = DragMoveType.None;

    protected bool IsOut => _home is not null;

    private LumoScrollControl List => m_ScrollView ??= Object.GetInParents<LumoScrollControl>()!;

    /// <summary>The item has just left the list.</summary>
    protected virtual void OnStartDarg() { }

    protected override void OnQVDragStart(PointerEvent e)
    {
        base.OnQVDragStart(e);
        List.m_ScrollRect.StopMovement();
        CurMoveType = DragMoveType.None;
    }

    protected override void OnQVDragMove(PointerEvent e)
    {
        if (CurMoveType == DragMoveType.None)
        {
            CurMoveType = GetMoveType(e.Position - e.PressPosition);
            if (m_EnableMove && CurMoveType == m_DefaultDragType && CurMoveType != List.DragType) TakeOut();
            else List.m_ScrollRect.OnBeginDrag(e);
        }
        if (IsOut) MoveTo(e.Position);
        else List.m_ScrollRect.OnDrag(e);
    }

    private DragMoveType GetMoveType(Vector2 way)
    {
        if (m_DefaultDragType == DragMoveType.Both) return DragMoveType.Both;
        var angle = MathF.Atan2(MathF.Abs(way.Y), MathF.Abs(way.X)) * 180 / MathF.PI;
        return angle > MaxAngel ? DragMoveType.Vertical : DragMoveType.Horizontal;
    }

    private void TakeOut()
    {
        (_home, _index) = (Dragged.Parent, Dragged.Transform.SiblingIndex);
        if (Dragged == Object) List.HoldPlaces();
        Dragged.Transform.SetParent(List.m_DragRootObj.Transform);
        OnStartDarg();
    }

    protected override void OnQVDragEnd(PointerEvent e)
    {
        var home = _home;
        _home = null;
        if (home is null) List.m_ScrollRect.OnEndDrag(e);
        else if (Dragged != Object)
        {
            Dragged.Transform.SetParent(home.Transform);
            Dragged.Transform.SiblingIndex = _index;
            StopDrag();
            return;
        }
        else if (AutoBack || !List.Enable_Stay_Outside || List.IsOver(e.Position)) List.Insert(Object, _index);
        else List.UpdateGrid();
        m_InDrag = false;
    }
}
