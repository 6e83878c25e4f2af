using Engine;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>Only tells that it happened; the views hear the signal themselves.</summary>
public sealed class OnRequestReceivedCommand : Command
{
    public override void Execute() => CoreLogger.LogDebug(nameof(OnRequestReceivedCommand), "Execute");
}
