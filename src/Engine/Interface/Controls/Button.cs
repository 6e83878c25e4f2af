namespace Engine;

/// <summary>Something to press. Code subscribes once the object lives; a template keeps no subscribers.</summary>
public sealed class Button : Control, IPointerClick
{
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) Clicked?.Invoke();
    }

    /// <summary>Clicks from code.</summary>
    public void Click() => Clicked?.Invoke();
}
