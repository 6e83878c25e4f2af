using Engine;

namespace Lumora.App;

/// <summary>The player leaves for a while: the moment to plan notices for later.</summary>
public sealed class RequestGeneralLocalNotificationSignal : Signal;

/// <summary>Plans none. A game that has something to say derives its own.</summary>
public class RequestGeneralLocalNotificationCommand : Command
{
    /// <summary>Notices come after seconds instead of days.</summary>
    public bool IsTestMode { get; set; }

    public override void Execute() { }
}
