using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Counts the launch, installs the back key and starts the services that the rest of the game relies on.</summary>
public sealed class InitCommand : GameCommand
{
    [Inject] public InitDoneSignal initDoneSignal = null!;
    [Inject] public InjectionBinder binder = null!;
    [Inject] public ModelSyncService modelSyncService = null!;
    [Inject] public ISocialNetworkService socialNetworkService = null!;
    [Inject] public INotificationService notificationService = null!;
    [Inject] public ConfigurationService configurationService = null!;

    /// <summary>Taken so that it exists from now on.</summary>
    [Inject] public SceneManagerEvents sceneManagerEvents = null!;

    /// <inheritdoc cref="sceneManagerEvents"/>
    [Inject] public SocialServiceEvents socialServiceEvents = null!;

    /// <summary>What the server knows of the player's settings comes before anybody else asks for them, and the sounds are to follow it.</summary>
    [Inject] public SettingsStateModel settingsStateModel = null!;

    /// <inheritdoc cref="settingsStateModel"/>
    [Inject] public SoundManager soundManager = null!;

    public override void Execute()
    {
        Tell("Execute");
        UpdateLaunchCount();
        InstantiateDebug();
        InitBackButtonService();
        InitServicesAsync();
        Retain();
        // Ends at once when no server is configured, and after a few seconds when it doesn't answer.
        modelSyncService.TryConnectToServer().Done(() =>
        {
            // The game starts without it, too.
            Guard.Call(socialNetworkService, static s => s.Init());
            EndInitSequence();
            Release();
        });
    }

    private static void UpdateLaunchCount() => Preferences.Set("TimesLaunched", Preferences.GetInt("TimesLaunched") + 1);

    /// <summary>The developers' tools, for them and for who plays against their server. Players never see them.</summary>
    private void InstantiateDebug()
    {
        var developers = configurationService.GetConfigParam("serverDev");
        var isTheirServer = developers is not (ConfigurationService.Missing or "") && developers == configurationService.GetServerUrl();
        if (!isTheirServer && !(Host.Settings.IsDebug && SdkSettingsData.Instance.IsDebugEnabled)) return;
        if (Resources.Load<SceneObject>("Debug/DebugCanvas") is { } template) SceneObject.Instantiate(template).KeepAcrossScenes();
    }

    private void InitBackButtonService()
    {
        var backButton = ContextRoot.Current!.GameRoot.Object.Add<BackButtonService>();
        binder.CrossContextBinder!.Bind(null, typeof(IBackButtonService), typeof(BackButtonService)).ToValue(backButton);
    }

    private void InitServicesAsync() => Guard.Call(notificationService, static s => s.Initialize());

    private void EndInitSequence()
    {
        Tell("SDK Initialisation is done");
        initDoneSignal.Dispatch();
    }
}
