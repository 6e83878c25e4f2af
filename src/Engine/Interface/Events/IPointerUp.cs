namespace Engine;

/// <summary>The press that began here ended, wherever the pointer is, or a drag of another element took it over.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
