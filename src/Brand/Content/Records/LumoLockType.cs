namespace Lumora.Content;

/// <summary>What keeps an item from being used.</summary>
public enum LumoLockType
{
    /// <summary>Nothing but its price.</summary>
    Non = 0,

    /// <summary>A rewarded video.</summary>
    RV = 1,

    /// <summary>Like <see cref="Non"/>.</summary>
    Unlocked = 2,
    Gold = 3,

    /// <summary>The game's level.</summary>
    Level = 4,
}
