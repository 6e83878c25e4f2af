namespace Engine;

public enum GesturePhase
{
    None,
    Started,
    Updated,
    Ended,
}
