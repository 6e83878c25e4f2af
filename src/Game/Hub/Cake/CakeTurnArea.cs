using Engine;

namespace Game.Hub;

/// <summary>The designer's picture of the cake; dragging over it turns the cake.</summary>
public sealed class CakeTurnArea : Component, IBeginDrag, IDrag, IEndDrag
{
    public CakeRotateControl? Control { get; set; }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => Control?.Drag(e.Move.X);

    public void OnEndDrag(PointerEvent e) => Control?.EndDrag();
}
