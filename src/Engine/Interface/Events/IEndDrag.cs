namespace Engine;

/// <summary>The drag ended; comes after up and click.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}
