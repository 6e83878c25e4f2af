using Engine;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Binds the platform's providers, and do-nothing ones where there is none.</summary>
public sealed class LoadBindingsCommand(InjectionBinder binder) : GameCommand
{
    public override void Execute()
    {
        Tell("Execute");
        foreach (var (service, nothing) in ProviderTypes.All)
            if (binder.GetBinding(service) is null) binder.CrossContextBinder!.Bind(null, service).To(nothing).ToSingleton();
    }
}
