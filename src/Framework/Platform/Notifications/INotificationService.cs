namespace Zelvora.Platform;

/// <summary>Messages that the device shows while the game is closed.</summary>
public interface INotificationService
{
    bool IsInitialised { get; }

    bool Initialize();

    void PostNotification(string title, string text, int id, string notificationProfile);

    void ScheduleNotification(DateTime triggerDateTime, string title, string text, int id, string notificationProfile);

    void ScheduleNotificationRepeating(DateTime firstTriggerDateTime, int intervalSeconds, string title, string text, int id, string notificationProfile);

    bool NotificationsEnabled();

    void SetNotificationsEnabled(bool enabled);

    void CancelNotification(int id);

    /// <summary>Takes one away that shows.</summary>
    void HideNotification(int id);

    void CancelAllNotifications();

    void HideAllNotifications();

    /// <summary>The number on the game's icon.</summary>
    int GetBadge();

    void SetBadge(int badgeNumber);
}
