using Zelvora.Contexts;
using Zelvora.Platform;

namespace Zelvora.Kernel;

/// <summary>The application object with all its services. None is ever missing: where nobody provides one, it does nothing.</summary>
public interface IGameApplication : IContextApplication
{
    ILocalNotificationServices NotificationServices { get; }

    IConfigurationService Configuration { get; }

    /// <summary>For callers who don't care how a pop-up ends: it only tells the log.</summary>
    Action<IModalHandle, PopupResult> PopupResultHandler { get; }
}
