/*
 * Builds the injection context that GameContext is later based on, and defines the chain of
 * commands behind the start signal. The constructor runs StartContext, which fills the binders
 * group by group, partly here and partly through the static classes for store, platform and
 * economy. ContextRoot creates it, lets GameRoot make the second context from it, and sends the
 * start signal at the end of the frame, so both contexts are bound before a start command runs.
 */
using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>
/// The first injection context: what both contexts see, and the commands that start the game. The classes of the store, the platform
/// and the economy are bound in groups, which lie beside this; here stands their order.
/// </summary>
public sealed class MainContext : BaseContext
{
    /// <summary>
    /// Field initialisers run before the constructor body, so StartContext can already use it. The
    /// instance has to exist by then: MakeApplication adds GameApplication ahead of ContextRoot,
    /// and the null-forgiving mark checks nothing at run time.
    /// </summary>
    private readonly GameApplication _container = GameApplication.Instance!;

    public MainContext() => StartContext();

    /// <summary>A signal is always bound before its commands, so these hang on the instance that both contexts share.</summary>
    private void StartContext()
    {
        BindLifeCycle();
        BindSceneManager();
        BindFramework();
        EconomyBindings.BindMatch(this);
        BindServices();
        PlatformBindings.BindPublishingInterface(this);
        BindSettings();
        EconomyBindings.BindStore(this);
        BindModels();
        EconomyBindings.BindRestrictions(this);
        BindSounds();
        // Needs the currency signals that BindModels has shared, since it binds commands to them.
        PlatformBindings.BindAnalytics(this);
        EconomyBindings.BindExamples(this);
        EconomyBindings.BindEnergySystem(this);
        StoreBindings.BindTickerService(this);
        EconomyBindings.BindEventSystem(this);
        EconomyBindings.BindTeams(this);
        BindModals();
        StoreBindings.BindNetworkCheck(this);
        PlatformBindings.BindPopupHandle(this);
        EconomyBindings.BindCollecting(this);
        BindTests();
    }

    private void BindLifeCycle()
    {
        Share<InitDoneSignal>();
        Share<OnAppPauseSignal>();
        Share<OnDestroyedSignal>();
        Share<StartSceneSignal>();
        // The order matters: providers are bound first, SetupPublishingCommand then asks for its
        // initializer, InitCommand starts services, and StartCommand begins play. InSequence makes
        // each wait for the one before, so a command that calls Retain holds up the rest until it
        // calls Release. Once keeps a second start signal from running the chain again.
        CommandBinder.Bind<StartSignal>().To<LoadBindingsCommand>().To<SetupPublishingCommand>().To<InitCommand>().To<StartCommand>().InSequence().Once();
        CommandBinder.Bind<InitDoneSignal>().To<InitDoneCommand>();
        CommandBinder.Bind<OnAppPauseSignal>().To<OnAppPauseCommand>();
        CommandBinder.Bind<StartSceneSignal>().To<StartSceneCommand>();
    }

    private void BindSceneManager()
    {
        Share<SceneManagerEvents>();
        Share<SceneLoadedSignal>();
        Share<FirstSceneLoadedSignal>();
        Share<GamePausedSignal>();
        Share<GameResumedSignal>();
        Share<GameQuitSignal>();
        Share<FocusLostSignal>();
        Share<FocusGainedSignal>();
        Share<SceneRequestedSignal>();
        Share<SceneLoadStartedSignal>();
        Share<SceneTransitionOutStartedSignal>();
        Share<SceneTransitionOutEndedSignal>();
        Share<SceneTransitionInStartedSignal>();
        Share<SceneTransitionInEndedSignal>();
        Share<DownloadStartedSignal>();
        Share<DownloadFinishedSignal>();
        Share<DownloadAbortedSignal>();
        // Once lets the pair run for one dispatch only. GameContext rebinds this signal with a
        // command of its own, so a dispatch through its instance runs that one and not these.
        CommandBinder.Bind<FirstSceneLoadedSignal>().To<FirstSceneLoadedCommand>().To<ShowSessionStartCommand>().Once();
    }

    private void BindFramework()
    {
        // One application object answers for five types, so callers can ask for the narrow
        // interface they need and still reach the same instance.
        CrossContextBinder.Bind(
            null, typeof(GameApplication), typeof(IGameApplication), typeof(IKernelApplication), typeof(IRoutineFactory), typeof(ITaskFactory)).ToValue(_container);
        CrossContextBinder.Bind<IModalityManager>().ToValue(_container.ModalityManager);
        CrossContextBinder.Bind<ISceneManager>().ToValue(_container.SceneManager);
        // Without a pool on the application, ObjectPool is left unbound here and the context is
        // built all the same.
        if (_container.Get<ObjectPool>() is { } pool) CrossContextBinder.Bind<ObjectPool>().ToValue(pool);
        CrossContextBinder.Bind<IAssetManager>().ToValue(_container.AssetManager);
        CrossContextBinder.Bind<IGeneralDialogService>().ToValue(_container.GeneralDialog);
    }

    private void BindServices()
    {
        PlatformBindings.BindSocialService(this);
        EconomyBindings.BindRewardService(this);
        EconomyBindings.BindMysteryBox(this);
        PlatformBindings.BindSocialNetworkService(this);
        CrossContextBinder.Bind<IRoutineRunner>().To<RoutineRunner>().ToSingleton();
        StoreBindings.BindServices(this);
        PlatformBindings.BindServices(this);
        Share<PlayerInfoService>();
        Share<AppLauncherService>();
        EconomyBindings.BindServices(this);
    }

    private void BindSettings()
    {
        Share<RequestOpenSettingsSignal>();
        CommandBinder.Bind<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
    }

    private void BindModels()
    {
        StoreBindings.BindModelEvents(this);
        EconomyBindings.BindModelEvents(this);
        StoreBindings.BindModelSync(this, _container);
        PlatformBindings.BindModelSync(this);
        StoreBindings.BindConfigsModels(this);
        PlatformBindings.BindConfigsModels(this);
        EconomyBindings.BindConfigsModels(this);
        Share<GameStateModel>();
        StoreBindings.BindStateModels(this);
        PlatformBindings.BindStateModels(this);
        EconomyBindings.BindStateModels(this);
    }

    private void BindSounds()
    {
        Share<SoundManagerReadySignal>();
        Share<SoundManager>();
        Share<PauseGameMusicSignal>();
        Share<VibrationSignal>();
    }

    /// <summary>What pop-ups and the rest of the interface tell one another.</summary>
    private void BindModals()
    {
        Share<ModalOpenedSignal>();
        Share<ModalClosedSignal>();
        Share<InnerPopUpHideHudElementsSignal>();
    }

    /// <summary>No singletons: each use gets a new one.</summary>
    private void BindTests()
    {
        CrossContextBinder.Bind<TestSuite>();
        CrossContextBinder.Bind<TestCase>();
    }
}
