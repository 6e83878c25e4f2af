using Lumora.Content;

namespace Game.Wedding;

/// <summary>Where a move belongs in the player's career. All moves are open; each is only presented as new, once, under its day.</summary>
/// <param name="level">The day, for <see cref="LumoLockType.Level"/>.</param>
public sealed record StepLockInfo(LumoLockType LockType, int level);
