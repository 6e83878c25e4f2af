namespace Engine;

/// <summary>Pressed and let go on this element.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}
