/*
 * Registers the store's models, signals and services in the main context, one group per method.
 * The methods hold no state and call nothing of each other, so the caller decides which groups are
 * bound, and a type can be injected only after its group's method has run. BindModelSync also
 * needs the application, because the database is taken from its module container.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>The store with its models and the services around the server, one of each for both contexts.</summary>
internal static class StoreBindings
{
    public static void BindServices(Context main)
    {
        main.Share<ConfigurationService>();
    }

    public static void BindModelEvents(Context main)
    {
        main.Share<RecordChanges>();
        main.Share<SyncStatesSignal>();
        main.Share<SyncConfigsSignal>();
        main.Share<SyncSharedStateSignal>();
        main.Share<ModelSyncStartSignal>();
        main.Share<ModelSyncCompletedSignal>();
        main.Share<ConnectionDisconnectedSignal>();
        main.Share<ConnectionAllowUserToSwitchUserSignal>();
        main.Share<ConnectionAllowUserToStartNewGameSignal>();
        main.Share<ServerResponseSignal>();
    }

    public static void BindModelSync(Context main, GameApplication application)
    {
        // The database is bound as a ready-made object. If the container has no GameDbInitializer,
        // IGameDB is left unbound here and the other bindings are still made.
        if (application.ModuleContainer.Get<GameDbInitializer>() is { } initializer) main.CrossContextBinder.Bind<IGameDB>().ToValue(initializer.GameDB);
        main.Share<ServerTime>();
        // No singleton: everybody has his own.
        main.CrossContextBinder.Bind<ConnectionHandler>();
        // Both keys lead to one singleton, so asking for ISyncService or for ModelSyncService
        // gives the same object.
        main.CrossContextBinder.Bind(null, typeof(ISyncService), typeof(ModelSyncService)).To(typeof(ModelSyncService)).ToSingleton();
    }

    public static void BindConfigsModels(Context main)
    {
        main.Share<GeneralParameterConfigModel>();
        main.Share<SdkConfigModel>();
        main.Share<CategoryConfigModel>();
        main.Share<CollectibleConfigModel>();
        main.Share<TextConfigModel>();
    }

    public static void BindStateModels(Context main)
    {
        main.Share<SettingsStateModel>();
    }

    public static void BindTickerService(Context main)
    {
        main.Share<TimerLoopCompleteSignal>();
        main.Share<TickerService>();
    }

    public static void BindNetworkCheck(Context main)
    {
        main.Share<NetworkCheck>();
        main.Share<NetworkConnectionChangedSignal>();
        main.Share<RemoteImageService>();
    }
}
