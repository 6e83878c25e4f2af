using Engine;
using Zelvora.Contexts;

namespace Game.Shell;

/// <summary>On each age of the wheel and on its background: tells of taps and drags.</summary>
public sealed class GameAgeGateDragView : GameView, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    private bool haveDraged;

    public Signal<SceneObject> onClickSignal { get; } = new();

    public Signal<PointerEvent> onBeginDragSignal { get; } = new();

    public Signal<PointerEvent> onDragSignal { get; } = new();

    public Signal<PointerEvent> onEndDragSignal { get; } = new();

    [Setting] public bool enableClick { get; set; } = true;

    /// <summary>-1 for none.</summary>
    public int targetAge { get; set; }

    /// <summary>A tap that ends a drag chooses nothing.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!haveDraged && enableClick) onClickSignal.Dispatch(Object);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        haveDraged = true;
        onBeginDragSignal.Dispatch(e);
    }

    public void OnDrag(PointerEvent e) => onDragSignal.Dispatch(e);

    /// <summary>Comes after the tap, or without one when the finger has left the wheel.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        haveDraged = false;
        onEndDragSignal.Dispatch(e);
    }
}
