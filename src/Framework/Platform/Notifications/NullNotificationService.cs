/*
 * Stands in where no notifications can be shown: most calls end in a debug line and drop their
 * arguments. The one state it keeps is the enabled flag, which lives in memory and affects no
 * other method here.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Shows nothing, and says so in the log.</summary>
public sealed class NullNotificationService : NullService, INotificationService
{
    /// <summary>
    /// Starts as true for each new instance, as nothing stores it.
    /// </summary>
    private bool _notificationsEnabled = true;

    /// <summary>
    /// True even before Initialize, so a caller that checks it first isn't held up.
    /// </summary>
    public bool IsInitialised => true;

    public bool Initialize()
    {
        Log.Debug("Init Notification Service");
        return true;
    }

    public void PostNotification(string title, string text, int id, string notificationProfile) => Log.Debug("post Notification");

    /// <summary>
    /// Neither the time nor the id is kept, so a later cancel has nothing to look up.
    /// </summary>
    public void ScheduleNotification(DateTime triggerDateTime, string title, string text, int id, string notificationProfile) =>
        Log.Debug("schedule Notification");

    public void ScheduleNotificationRepeating(
        DateTime firstTriggerDateTime, int intervalSeconds, string title, string text, int id, string notificationProfile) =>
        Log.Debug("schedule repeating Notification");

    public bool NotificationsEnabled() => _notificationsEnabled;

    public void SetNotificationsEnabled(bool enabled) => _notificationsEnabled = enabled;

    public void CancelNotification(int id) => Log.Debug($"cancel Notification id: {id}");

    public void HideNotification(int id) => Log.Debug($"hide Notification id: {id}");

    public void CancelAllNotifications() => Log.Debug("cancel all Notifications");

    public void HideAllNotifications() => Log.Debug("hide all Notifications");

    /// <summary>
    /// Stays 0 even after SetBadge(5), which keeps nothing.
    /// </summary>
    public int GetBadge() => 0;

    public void SetBadge(int badgeNumber) { }
}
