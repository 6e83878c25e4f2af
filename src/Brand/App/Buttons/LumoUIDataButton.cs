namespace Lumora.App;

/// <summary>A button that stands for something: an item, a category, a choice. Whoever makes it hears its clicks with all it carries.</summary>
/// <typeparam name="TButton">The button's own class.</typeparam>
/// <typeparam name="TData">What it stands for.</typeparam>
public abstract class LumoUIDataButton<TButton, TData> : LumoUINormalButton where TButton : LumoUIDataButton<TButton, TData>
{
    protected TData? m_Data { get; private set; }

    /// <summary>Runs after the click's signal and handlers.</summary>
    public Action<TButton>? OnClickAction { get; set; }

    public TData? ButtonData => m_Data;

    public virtual void SetButtonData(TData? data) => m_Data = data;

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke((TButton)this);
    }
}
