namespace Engine;

/// <summary>The pointer moved during a drag. Makes its object take drags.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}
