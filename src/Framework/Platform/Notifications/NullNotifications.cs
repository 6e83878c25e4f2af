/*
 * Collects scheduled messages in a list in memory, from which nothing removes them, even when
 * their time has passed.
 */
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Remembers the messages, and shows none.</summary>
public sealed class NullNotifications : NullService, ILocalNotificationServices
{
    private readonly List<LocalGameNotification> _pending = [];

    /// <summary>
    /// This is the live list, so scheduling during a foreach over it makes the loop throw.
    /// </summary>
    public IEnumerable<ILocalGameNotifiation> Pending => _pending;

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time)
    {
        var notification = new LocalGameNotification(title, body, image, time);
        _pending.Add(notification);
        return notification;
    }
}

public sealed record LocalGameNotification(string Title, string Body, string Image, DateTime Time) : ILocalGameNotifiation;
