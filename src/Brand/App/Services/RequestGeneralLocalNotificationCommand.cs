using Engine;

namespace Lumora.App;

/// <summary>Leaves no messages. A game that wants some derives its own.</summary>
public class RequestGeneralLocalNotificationCommand : Command
{
    /// <summary>Notices come after seconds instead of days.</summary>
    public bool IsTestMode { get; set; }

    public override void Execute() { }
}
