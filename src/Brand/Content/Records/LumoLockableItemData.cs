namespace Lumora.Content;

/// <summary>What it takes to use an item.</summary>
public sealed record LumoLockableItemData
{
    public string itemId { get; init; } = "";

    /// <summary>0 for free.</summary>
    public int price { get; init; }

    /// <summary>For <see cref="LumoLockType.Level"/>: open from here on.</summary>
    public int level { get; init; }

    public LumoLockType lockType { get; init; }
}
