using Engine;

namespace Lumora.App;

/// <summary>The game goes to the background or ends: the moment to leave messages that call the player back.</summary>
public sealed class RequestGeneralLocalNotificationSignal : Signal;
