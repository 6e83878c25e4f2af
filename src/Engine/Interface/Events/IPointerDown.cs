namespace Engine;

/// <summary>The pointer went down on this element.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}
