using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>Only tells that it happened; the views hear the signal themselves.</summary>
public sealed class OnRequestReceivedCommand : GameCommand
{
    public override void Execute() => CoreLogger.LogDebug(Tag, "Execute");
}
