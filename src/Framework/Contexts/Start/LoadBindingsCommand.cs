/*
 * Fills the binder in two passes: first the pairs of type names that the configuration lists, then
 * the fallback for each service in ProviderTypes.All. A service that already has a binding is
 * skipped, so the configured pass must come first.
 */
using Engine;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Binds the platform's providers that the configuration names, and do-nothing ones for the rest.</summary>
public sealed class LoadBindingsCommand(InjectionBinder binder, SdkConfigModel sdkConfig) : GameCommand
{
    public override void Execute()
    {
        Tell("Execute");
        foreach (var row in sdkConfig.GetBindings())
        {
            var done = ProviderTypes.Find(row.Bind) is { } service && ProviderTypes.Find(row.To) is { } provider && TryBind(service, provider);
            Log.Info($"BindingLoading - {(done ? "Successfully binded" : "did not load binding")}: {row.Bind} to {row.To}");
        }
        foreach (var (service, nothing) in ProviderTypes.All) TryBind(service, nothing);
    }

    private bool TryBind(Type service, Type provider)
    {
        // Nothing is bound where the provider doesn't implement the service.
        if (binder.GetBinding(service) is not null || !service.IsAssignableFrom(provider)) return false;
        binder.CrossContextBinder!.Bind(null, service).To(provider).ToSingleton();
        return true;
    }
}
