/*
 * Sets a flag on the application object when InitCommand dispatches InitDoneSignal, before its
 * Release.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Releases the kernel's last wait.</summary>
public sealed class InitDoneCommand(GameApplication application) : Command
{
    public override void Execute() => application.ContextServicesInitDone = true;
}
