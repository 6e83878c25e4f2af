/*
 * Writes one log line when OnAppPauseSignal is dispatched; no state changes.
 */
using Engine;

namespace Zelvora.Contexts;

public sealed class OnAppPauseCommand : Command
{
    public override void Execute() => Log.Info("OnAppPauseCommand -------------------->");
}
