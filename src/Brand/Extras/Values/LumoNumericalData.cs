namespace Lumora.Content;

/// <summary>An amount between two bounds; 2147483647 stands for one that never runs out.</summary>
public class LumoNumericalData
{
    public LumoNumericalData() { }

    public LumoNumericalData(int amount) => Init(amount, 0, int.MaxValue);

    public int Value { get; set; }

    public int Min { get; set; }

    public int Max { get; set; }

    /// <summary>Once set, only <see cref="Init"/> ends it.</summary>
    public bool IsInfinity
    {
        get => Value == int.MaxValue;
        set
        {
            if (value) Value = int.MaxValue;
        }
    }

    public virtual void Init(int amount, int min, int max) => (Value, Min, Max) = (Math.Max(min, Math.Min(amount, max)), min, max);

    public bool IsSufficient(int amount) => Value >= amount;

    /// <summary>As far as the upper bound allows; false when nothing was added.</summary>
    public bool Increase(int amount)
    {
        if (amount <= 0) return false;
        if (!IsInfinity)
        {
            amount = (int)Math.Min(amount, (long)Max - Value);
            if (amount <= 0) return false;
            Value += amount;
        }
        OnIncreased(amount);
        return true;
    }

    /// <summary>As far as the lower bound allows; false when nothing was taken.</summary>
    public bool Decrease(int amount)
    {
        if (amount <= 0) return false;
        if (!IsInfinity)
        {
            amount = (int)Math.Min(amount, (long)Value - Min);
            if (amount <= 0) return false;
            Value -= amount;
        }
        OnDecreased(amount);
        return true;
    }

    public LumoNumericalData Clone()
    {
        var clone = Create();
        clone.CloneContent(this);
        return clone;
    }

    /// <summary>An empty one of the same class.</summary>
    protected virtual LumoNumericalData Create() => new();

    protected virtual void CloneContent(LumoNumericalData source) => (Value, Min, Max) = (source.Value, source.Min, source.Max);

    /// <param name="amount">What was added, or asked for of an infinite amount.</param>
    protected virtual void OnIncreased(int amount) { }

    /// <param name="amount">What was taken, or asked for of an infinite amount.</param>
    protected virtual void OnDecreased(int amount) { }
}
