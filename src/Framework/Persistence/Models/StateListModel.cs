using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Owns a record that is one long list of shared objects. Only items that changed are turned into text again, and an item that a failed
/// change took out comes back as the same object.
/// </summary>
public abstract class StateListModel<T, TItem> : StateModel<T> where T : class, IStateData, new() where TItem : class, IConfigData
{
    /// <summary>The items as the store has them.</summary>
    private readonly Dictionary<TItem, string> _texts = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<TItem> _changed = new(ReferenceEqualityComparer.Instance);

    /// <summary>The record's only member, and its name in the text.</summary>
    protected abstract (string Name, List<TItem> Items) List { get; }

    /// <summary>All items may have changed. One that is new, gone or in another place is noticed by every save.</summary>
    public override bool Save()
    {
        _changed.UnionWith(List.Items);
        return base.Save();
    }

    protected bool Save(TItem changed)
    {
        _changed.Add(changed);
        return base.Save();
    }

    protected override void OnLoaded()
    {
        base.OnLoaded();
        _changed.Clear();
        _texts.Clear();
        foreach (var item in List.Items) _texts.Add(item, JsonMapper.ToJson(item));
    }

    protected override void Fill(T stored)
    {
        var items = List.Items;
        items.Clear();
        items.AddRange(_texts.Keys);
        base.Fill(stored);
    }

    protected override Lazy<string> Write()
    {
        var (name, items) = List;
        var texts = items.ConvertAll(item => !_changed.Contains(item) && _texts.TryGetValue(item, out var known) ? known : JsonMapper.ToJson(item));
        _changed.Clear();
        _texts.Clear();
        for (var i = 0; i < texts.Count; i++) _texts.Add(items[i], texts[i]);
        return new(() => $"{{\"{name}\":[{string.Join(',', texts)}]}}");
    }
}
