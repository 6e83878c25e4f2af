using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>Stored amounts by key; every change but <see cref="Init(string, int, int, int)"/> is saved at once.</summary>
public abstract class LumoNumericalStateModel<TState, TData> : StateModel<TState>
    where TState : LumoNumericalStateData<TData>, new() where TData : LumoNumericalData, new()
{
    /// <summary>A new amount has no room until it is given its bounds.</summary>
    public TData GetData(string key) => _data.dataDic.GetOrAddNewValue(key)!;

    public int GetValue(string key) => GetData(key).Value;

    public bool IsInfinity(string key) => GetData(key).IsInfinity;

    public void SetInfinity(string key, bool infinity)
    {
        GetData(key).IsInfinity = infinity;
        Save();
    }

    public bool IsSufficient(string key, int amount) => GetData(key).IsSufficient(amount);

    public void Init(string key, int amount, int min, int max) => GetData(key).Init(amount, min, max);

    public bool Increase(string key, int amount)
    {
        var changed = GetData(key).Increase(amount);
        Save();
        return changed;
    }

    public bool Decrease(string key, int amount)
    {
        var changed = GetData(key).Decrease(amount);
        Save();
        return changed;
    }
}

public sealed class LumoCurrencyStateModel : LumoNumericalStateModel<LumoCurrencyStateData, LumoCurrencyData>
{
    public long GetTotalIncome(string key) => GetData(key).TotalIncome;

    public long GetTotalSpending(string key) => GetData(key).TotalSpending;
}
