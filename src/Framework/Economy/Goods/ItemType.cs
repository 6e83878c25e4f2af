namespace Zelvora.Economy;

public enum ItemType
{
    Item,

    /// <summary>Turns into an amount of currency as soon as it is collected.</summary>
    Currency,

    /// <summary>Has contents, such as a mystery box.</summary>
    Reward,

    /// <summary>Holds the price of a pack and is nothing itself.</summary>
    PackCost,
}
