namespace Zelvora.Contexts;

/// <summary>A button of a general dialog that does something.</summary>
public sealed class DialogButtonData(string caption = "Caption", Action? action = null) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => action?.Invoke();
}
