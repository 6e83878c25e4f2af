namespace Engine;

/// <summary>The pressed pointer moved farther than <see cref="EventSystem.DragThreshold"/>.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}
