namespace Zelvora.Contexts;

/// <summary>A button of a general dialog that only closes it.</summary>
public class BasicDialogButtonData(string caption = "Caption")
{
    public string caption { get; } = caption;

    /// <summary>Runs before the dialog closes.</summary>
    public virtual void Dispatch() { }
}
