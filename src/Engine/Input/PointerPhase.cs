/*
 * Tells a change of the pointer from a lasting state; Input.Read derives it anew each frame.
 */
namespace Engine;

public enum PointerPhase
{
    None,
    Pressed,
    Held,
    Released,
}
