/*
 * Holds amounts by key as one record to be stored, and copies it with all its amounts. A concrete
 * class adds its state name and an empty instance of itself.
 */
using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>A stored record of amounts by key.</summary>
public abstract class LumoNumericalStateData<T> : IStateData where T : LumoNumericalData
{
    public Dictionary<string, T> dataDic = [];

    public abstract string GetStateName();

    public virtual string ToLogString() => $"{GetStateName()}: data cout [{dataDic.Count}]";

    public virtual IStateData Clone()
    {
        var clone = Create();
        // A new dictionary with a clone of each amount; the cast needs T's Clone to return a T.
        clone.dataDic = dataDic.ToDictionary(static d => d.Key, static d => (T)d.Value.Clone());
        return clone;
    }

    /// <summary>An empty one of the same class.</summary>
    protected abstract LumoNumericalStateData<T> Create();
}

public sealed class LumoCurrencyStateData : LumoNumericalStateData<LumoCurrencyData>
{
    public override string GetStateName() => "lumoCurrencyState";

    protected override LumoNumericalStateData<LumoCurrencyData> Create() => new LumoCurrencyStateData();
}
