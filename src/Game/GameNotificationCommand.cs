using Lumora.App;

namespace Game;

/// <summary>This game calls nobody back: children come when they like.</summary>
public sealed class GameNotificationCommand : RequestGeneralLocalNotificationCommand;
