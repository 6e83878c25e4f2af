namespace Engine;

/// <summary>The mouse wheel turned over this element.</summary>
public interface IWheel
{
    void OnWheel(PointerEvent e);
}
