using Engine;

namespace Lumora.App;

/// <summary>A button that stands for something, such as an item of a list, and hands itself to whoever made it.</summary>
public abstract class LumoUIDataButton<TButton, TData> : LumoUINormalButton where TButton : LumoUIDataButton<TButton, TData>
{
    [Setting] public TData ButtonData { get; set; } = default!;

    public Action<TButton>? OnClickAction { get; set; }

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke((TButton)this);
    }
}
