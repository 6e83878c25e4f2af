using Engine;

namespace Zelvora.Contexts;

/// <summary>A button of a general dialog that sends a signal.</summary>
/// <param name="caption">On the button.</param>
/// <param name="signal">None sends nothing.</param>
/// <param name="args">What the signal carries.</param>
public sealed class SignalDialogButtonData(string caption = "Caption", BaseSignal? signal = null, params object?[] args) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal?.DispatchValues(args);
}
