namespace Lumora.Content;

/// <summary>What it takes to use an item. Whoever shows the item's button fills it.</summary>
public sealed record LumoLockableItemData
{
    public string itemId { get; init; } = "";

    /// <summary>0 for free.</summary>
    public int price { get; init; }

    /// <summary>For <see cref="LumoLockType.Level"/>: open from here on.</summary>
    public int level { get; init; }

    public LumoLockType lockType { get; init; }

    /// <summary>What a gift has opened costs nothing any more.</summary>
    public bool tempUnlockAsOwned { get; init; } = true;

    /// <summary>A name that several items may share, for remembering that their opening was celebrated.</summary>
    public string flurryKey { get; init; } = "";
}
