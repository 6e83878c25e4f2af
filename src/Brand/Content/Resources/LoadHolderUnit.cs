namespace Lumora.Content;

/// <summary>One holder for each record of the catalogue, made when it is first asked for and kept.</summary>
public abstract class LoadHolderUnit<THolder, TRequest, TData>
    where THolder : LoadHolder<TRequest> where TRequest : LoadRequest where TData : HolderData
{
    private readonly Dictionary<string, THolder> _loadHolderDic = [];

    /// <returns>The holder even when its load failed; none for what can't be had now.</returns>
    public THolder? Load(TData data)
    {
        var holder = GetOrCreateHolder(data);
        if (holder?.Load() == false) Tell("{0}->Load: holder [{1}({2})] load failed.", data);
        return holder;
    }

    /// <returns>None also for what is loaded.</returns>
    public TRequest? LoadAsync(TData data)
    {
        if (GetOrCreateHolder(data) is { } holder) return holder.LoadAsync();
        Tell("{0}->Load: holder [{1}({2})] NOT be supported.", data);
        return null;
    }

    public void Unload(TData data)
    {
        if (GetOrCreateHolder(data) is { } holder) holder.Unload();
        else Tell("{0}->Unload: holder [{1}({2})] NOT be supported.", data);
    }

    public THolder? GetOrCreateHolder(TData data)
    {
        if (_loadHolderDic.TryGetValue(data.Id, out var known)) return known;
        if (CreateHolder(data) is { } made) return _loadHolderDic[data.Id] = made;
        Tell("{0}->GetOrCreateHolder: holder [{1}({2})] NOT be supported.", data);
        return null;
    }

    public THolder? GetLoadedHolder(string id)
    {
        if (!_loadHolderDic.TryGetValue(id, out var holder)) ResourceDebug.Log("{0}->GetLoadedHolder: holder [{1}] not be created.", GetType().Name, id);
        else if (holder.IsLoaded) return holder;
        else ResourceDebug.Log("{0}->GetLoadedHolder: holder [{1}] not be loaded.", GetType().Name, id);
        return null;
    }

    /// <returns>None for what can't be had now; the next who asks may have more luck.</returns>
    protected abstract THolder? CreateHolder(TData data);

    private void Tell(string format, TData data) => ResourceDebug.Log(format, GetType().Name, data.Id, data.GetType().Name);
}
