using Lumora.App;

namespace Game.Shell;

/// <summary>This game calls no child back.</summary>
public sealed class GameNotificationCommand : RequestGeneralLocalNotificationCommand;
