/*
 * Selects which handler interface PointerDelivery tests for and calls.
 */
namespace Engine;

public enum PointerEventKind
{
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,
}
