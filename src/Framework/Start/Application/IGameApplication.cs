using Zelvora.Contexts;
using Zelvora.Platform;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

public interface IComponentContainer
{
    T? GetComponent<T>() where T : class;
}

/// <summary>The application object with all its services. None is ever missing: where nobody provides one, it does nothing.</summary>
public interface IGameApplication : IComponentContainer, ITransform
{
    IAssetManager AssetManager { get; }

    ILocalNotificationServices NotificationServices { get; }

    ISceneManager SceneManager { get; }

    IGeneralDialogService GeneralDialog { get; }

    IBackButtonService BackButtonService { get; }

    ITaskFactory TaskFactory { get; }

    IModalityManager ModalityManager { get; }

    IApplicationEvents ApplicationEvents { get; }

    IConfigurationService Configuration { get; }

    IDispatcher Dispatcher { get; }

    IServiceResolver ServiceResolver { get; }

    IModuleContainer ModuleContainer { get; }

    IRoutineFactory RoutineFactory { get; }

    /// <summary>Set at the end of the contexts' start commands; the start waits for it.</summary>
    bool ContextServicesInitDone { get; set; }

    /// <summary>For callers who don't care how a pop-up ends: it only tells the log.</summary>
    Action<IModalHandle, PopupResult> PopupResultHandler { get; }
}
