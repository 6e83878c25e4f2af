using Engine;

namespace Zelvora.Persistence;

/// <summary>An amount of a currency, an item or a state. Costs, rewards and progress are told in it.</summary>
public sealed class GameElementData : IEquatable<GameElementData>
{
    public GameElementType type;

    /// <summary>Which currency, item or state.</summary>
    public string key = "";

    public int value;

    public GameElementData() { }

    public GameElementData(GameElementType type, string key, int value) => (this.type, this.key, this.value) = (type, key, value);

    /// <param name="key">Its name is the currency's.</param>
    /// <param name="value">The amount.</param>
    public static GameElementData CreateCurrency(Enum key, int value) => new(GameElementType.Currency, key.ToString(), value);

    public static GameElementData CreateState(string key, int value) => new(GameElementType.State, key, value);

    public static GameElementData CreateItem(string key, int value) => new(GameElementType.Item, key, value);

    public GameElementData Clone() => new(type, key, value);

    public override string ToString() => $"[GameElementData: Type={type}, Key={key}, Value = {value}]";

    /// <summary>The same thing, whatever the amount.</summary>
    public bool Equals(GameElementData? other) => other is not null && type == other.type && key == other.key;

    public override bool Equals(object? other) => Equals(other as GameElementData);

    public override int GetHashCode() => HashCode.Combine(type, key);

    public static bool operator ==(GameElementData? a, GameElementData? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(GameElementData? a, GameElementData? b) => !(a == b);

    /// <summary>Changes and answers the left one, so never use it on a price list or a held record. Stops at the highest number.</summary>
    public static GameElementData operator +(GameElementData a, GameElementData b)
    {
        if (a.CanChangeBy(b)) a.value = (int)Math.Min((long)a.value + b.value, int.MaxValue);
        return a;
    }

    /// <inheritdoc cref="op_Addition"/>
    public static GameElementData operator -(GameElementData a, GameElementData b)
    {
        if (!a.CanChangeBy(b)) return a;
        if (a.value < b.value) Log.Error($"Not enough {a.key} of type {a.type}");
        else a.value -= b.value;
        return a;
    }

    /// <summary>Only an amount of the same type, and none below zero, can be added or taken. The log gets the reason.</summary>
    internal bool CanChangeBy(GameElementData amount)
    {
        if (type == amount.type && amount.value >= 0) return true;
        Log.Error(type == amount.type ? "Value cannot be negative" : "Tried to modify GameElementData of different types.");
        return false;
    }
}
