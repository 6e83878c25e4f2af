/*
 * Registers in the shared binder what the store and the server exchange need: the database as a
 * ready object taken from the application's modules, the rest as singletons.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>The store and its models, one of each for both contexts.</summary>
internal static class StoreBindings
{
    public static void Bind(InjectionBinder shared, GameApplication application)
    {
        // Without that module IGameDB gets no binding here.
        if (application.ModuleContainer.Get<GameDbInitializer>() is { } initializer) shared.Bind<IGameDB>().ToValue(initializer.GameDB);
        shared.Bind<RecordChanges>().ToSingleton();
        shared.Bind<SyncStatesSignal>().ToSingleton();
        shared.Bind<SyncConfigsSignal>().ToSingleton();
        shared.Bind<SyncSharedStateSignal>().ToSingleton();
        shared.Bind<GeneralParameterConfigModel>().ToSingleton();
        shared.Bind<SettingsStateModel>().ToSingleton();
        shared.Bind<SdkConfigModel>().ToSingleton();
        shared.Bind<NetworkCheck>().ToSingleton();
        shared.Bind<ServerTime>().ToSingleton();
        // One binding under both types: a second instance would have its own _isPushing, and its
        // answers would confirm rows that the other still has on their way.
        shared.Bind(null, typeof(ISyncService), typeof(ModelSyncService)).To(typeof(ModelSyncService)).ToSingleton();
    }
}
