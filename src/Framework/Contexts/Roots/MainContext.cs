/*
 * Registers in its constructor the signals, services and start commands that injection hands out
 * later. ContextRoot creates it when its module starts, passes it to GameRoot, and sends the start
 * signal only at the end of that frame. Bindings made through the cross-context binder are seen by
 * GameContext too, while commands are tied to signals here. GameApplication.Instance must exist
 * beforehand, because several bindings take their values from it.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>The first injection context: what both contexts see, and the commands that start the game.</summary>
public sealed class MainContext : Context
{
    public MainContext()
    {
        BindLifeCycle();
        StoreBindings.Bind(CrossContextBinder, GameApplication.Instance!);
        BindSceneManager();
        BindModals();
        BindSounds();
    }

    /// <summary>One instance for both contexts.</summary>
    public Binding Share<T>() => CrossContextBinder.Bind<T>().ToSingleton();

    private void BindLifeCycle()
    {
        Share<InitDoneSignal>();
        Share<OnAppPauseSignal>();
        Share<OnDestroyedSignal>();
        Share<StartSceneSignal>();
        CrossContextBinder.Bind<GameApplication>().ToValue(GameApplication.Instance!);
        Share<GameStateModel>();
        CrossContextBinder.Bind<IRoutineRunner>().To<RoutineRunner>().ToSingleton();
        // Runs the four commands one after another, for the first start signal only. InitCommand
        // dispatches InitDoneSignal itself, so InitDoneCommand is triggered before StartCommand's
        // turn.
        CommandBinder.Bind<StartSignal>().To<LoadBindingsCommand>().To<SetupPublishingCommand>().To<InitCommand>().To<StartCommand>().InSequence().Once();
        CommandBinder.Bind<InitDoneSignal>().To<InitDoneCommand>();
        CommandBinder.Bind<StartSceneSignal>().To<StartSceneCommand>();
    }

    private void BindSceneManager()
    {
        CrossContextBinder.Bind<ISceneManager>().ToValue(GameApplication.Instance!.SceneManager);
        Share<SceneLoadedSignal>();
        Share<FirstSceneLoadedSignal>();
        Share<GamePausedSignal>();
        Share<GameQuitSignal>();
        Share<SceneManagerEvents>();
        Share<AnalyticsService>();
        Share<LocationClosedSignal>();
        Share<BannerAdsShownSignal>();
        Share<BannerAdsHiddenSignal>();
        Share<BannerAdsWillDisplaySignal>();
        Share<BannerAdsClosedSignal>();
        Share<PublishingSessionStartSignal>();
    }

    private void BindModals()
    {
        BindService<IModalityManager>();
        BindService<IGeneralDialogService>();
        Share<RequestOpenSettingsSignal>();
        // The signal is one shared instance, so a dispatch from either context reaches this
        // command.
        CommandBinder.Bind<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
    }

    private void BindSounds()
    {
        Share<SoundManager>();
        Share<PauseGameMusicSignal>();
    }

    /// <summary>A service of the application object, for injection.</summary>
    private void BindService<T>() where T : class
    {
        // Looks the service up right now, not at injection: one the resolver doesn't return leaves
        // T unbound instead of bound to null.
        if (GameApplication.Instance!.ServiceResolver.Get<T>() is { } service) CrossContextBinder.Bind<T>().ToValue(service);
    }
}
