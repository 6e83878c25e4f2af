namespace Zelvora.Platform;

/// <summary>Leaves messages that the device shows later by itself.</summary>
public interface ILocalNotificationServices
{
    ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time);

    /// <summary>In the order in which they were scheduled.</summary>
    IEnumerable<ILocalGameNotifiation> Pending { get; }
}

/// <summary>A message left for later.</summary>
public interface ILocalGameNotifiation
{
    string Title { get; }

    string Body { get; }

    string Image { get; }

    DateTime Time { get; }
}
