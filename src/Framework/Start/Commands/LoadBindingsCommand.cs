using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Binds the platform's providers that the configuration names, and do-nothing ones for the rest.</summary>
public sealed class LoadBindingsCommand(InjectionBinder binder, SdkConfigModel sdkConfig) : Command
{
    /// <summary>The words that a row may have among its options. A row without any has both.</summary>
    private const string Singleton = "Singleton", Shared = "Shared";

    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(LoadBindingsCommand), "Execute");
        foreach (var row in sdkConfig.GetBindings())
            Log.Info($"BindingLoading - {(TryBind(row) ? "Successfully binded" : "did not load binding")}: {row}");
        LoadNullBindings();
    }

    /// <summary>A row may only name types that are meant for it, and never takes the place of what is bound already.</summary>
    private bool TryBind(BindingData row)
    {
        try
        {
            return Bind(row);
        }
        catch (Exception e)
        {
            // The others are still bound, and a do-nothing provider takes its place.
            Log.Error($"BindingLoading - a row can't be read: {e.Message}");
            return false;
        }
    }

    private bool Bind(BindingData row)
    {
        if (ProviderTypes.Find(row.Bind) is not { } service || ProviderTypes.Find(row.To) is not { } provider) return false;
        if (binder.GetBinding(service) is not null || !service.IsAssignableFrom(provider)) return false;
        if (row.Options.Exists(static o => o is not (Singleton or Shared))) return false;
        var isPlain = row.Options.Count == 0;
        var binding = (isPlain || row.Options.Contains(Shared) ? binder.CrossContextBinder! : binder).Bind(null, service).To(provider);
        if (isPlain || row.Options.Contains(Singleton)) binding.ToSingleton();
        return true;
    }

    private void LoadNullBindings()
    {
        foreach (var (service, nothing) in ProviderTypes.All) LoadNullProvider(service, nothing);
    }

    private void LoadNullProvider(Type service, Type nothing)
    {
        if (binder.GetBinding(service) is not null) return;
        Log.Info($"LoadBindingsCommand - no provider for {service.Name} loaded from sdk_config json bindings, loading null provider {nothing.Name}");
        binder.CrossContextBinder!.Bind(null, service).To(nothing).ToSingleton();
    }
}
