/*
 * Passes each call on to a NullNotifications of its own. It wraps that class instead of inheriting
 * from it, because C# allows one base class and Component takes that place.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary><see cref="NullNotifications"/> for who needs a component.</summary>
public sealed class EngineNotifications : Component, ILocalNotificationServices, IService
{
    /// <summary>
    /// Each component has its own list of pending messages.
    /// </summary>
    private readonly NullNotifications _notifications = new();

    public IEnumerable<ILocalGameNotifiation> Pending => _notifications.Pending;

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time) => _notifications.Schedule(title, body, image, time);

    public ITask GetInitializer(IServiceResolver resolver) => _notifications.GetInitializer(resolver);
}
