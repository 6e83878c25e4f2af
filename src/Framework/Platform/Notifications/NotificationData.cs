using Engine;

namespace Zelvora.Platform;

/// <summary>A message of the game's that the player got while the game was closed.</summary>
public sealed class NotificationData
{
    public string title = "";
    public string text = "";
    public int id;
    public Dictionary<string, string> userData = [];
}

/// <summary>The player came by touching this one.</summary>
public sealed class NotificationClickedSignal : Signal<NotificationData>;

public sealed class NotificationsReceivedSignal : Signal<List<NotificationData>>;
