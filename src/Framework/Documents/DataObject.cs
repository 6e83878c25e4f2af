/*
 * Holds an object node's keys and values in an ordered dictionary, which Write follows from first
 * to last. Edits call NoteChange, and ToString finds that stamp through Children, from this node
 * or one above, and drops the kept text. A missing key reads as Null, while a key set to a C# null
 * holds NullElement.Written, so the two stay apart. Nodes are taken over without copying, so a
 * change to a shared node shows in each object that holds it.
 */
namespace Zelvora.Data;

/// <summary>Keeps its keys in the order in which they were added.</summary>
public class DataObject : DataElement, IDictionary<string, DataElement>
{
    private readonly OrderedDictionary<string, DataElement> _values = [];

    public DataObject(params KeyValuePair<string, DataElement?>[]? items)
    {
        if (items is not null) AddRange(items);
    }

    public DataObject(IEnumerable<KeyValuePair<string, DataElement?>> items) => AddRange(items);

    public override DataType DataType => DataType.Object;

    public override int Count => _values.Count;

    public virtual ICollection<string> Keys => _values.Keys;

    public virtual ICollection<DataElement> Values => _values.Values;

    public virtual bool IsReadOnly => false;

    private protected override IReadOnlyCollection<DataElement> Children => _values.Values;

    public override DataElement this[string key]
    {
        get => _values.GetValueOrDefault(key, Null);
        set
        {
            // A key that is there keeps its place, a new one goes to the end. Only a C# null
            // becomes a JSON null here; the Null of a failed look-up is stored as it is, and Save
            // refuses it.
            _values[key] = value ?? NullElement.Written;
            NoteChange();
        }
    }

    public override bool ContainsKey(string key) => _values.ContainsKey(key);

    /// <summary>False and no element for a missing key, where the look-up answers <see cref="DataElement.Null"/>.</summary>
    public virtual bool TryGetValue(string key, out DataElement value) => _values.TryGetValue(key, out value!);

    /// <exception cref="ArgumentException">The key is there already.</exception>
    public virtual void Add(string key, DataElement? value)
    {
        _values.Add(key, value ?? NullElement.Written);
        NoteChange();
    }

    public virtual void Add(KeyValuePair<string, DataElement> item) => Add(item.Key, item.Value);

    /// <summary>Ends at the first key that is there already; those before it stay.</summary>
    public void AddRange(IEnumerable<KeyValuePair<string, DataElement?>> items)
    {
        ArgumentNullException.ThrowIfNull(items);
        foreach (var (key, value) in items) Add(key, value);
    }

    public virtual bool Remove(string key)
    {
        NoteChange();
        return _values.Remove(key);
    }

    /// <summary>Only when exactly this element stands under the key.</summary>
    public virtual bool Remove(KeyValuePair<string, DataElement> item) => Contains(item) && Remove(item.Key);

    public virtual void Clear()
    {
        _values.Clear();
        NoteChange();
    }

    public virtual bool Contains(KeyValuePair<string, DataElement> item) => _values.TryGetValue(item.Key, out var value) && value == item.Value;

    /// <summary>
    /// The cast is needed because the dictionary implements this method only explicitly.
    /// </summary>
    public virtual void CopyTo(KeyValuePair<string, DataElement>[] array, int arrayIndex) =>
        ((ICollection<KeyValuePair<string, DataElement>>)_values).CopyTo(array, arrayIndex);

    /// <summary>
    /// Hands out the live dictionary: changing the object while looping over the pairs makes the
    /// loop throw.
    /// </summary>
    public override IEnumerable<KeyValuePair<string, DataElement>> GetDataPairs() => _values;

    public virtual IEnumerator<KeyValuePair<string, DataElement>> GetEnumerator() => _values.GetEnumerator();

    public override void Merge(DataElement? other)
    {
        if (other is not DataObject source) return;
        // Keys that are here win, even with a JSON null, and nested objects aren't combined: {"a":
        // {"x": 1}} merged with {"a": {"y": 2}, "b": 3} gives {"a": {"x": 1}, "b": 3}.
        foreach (var (key, value) in source._values) _values.TryAdd(key, value);
        NoteChange();
    }

    internal override void Write(TextWriter writer, bool takesAnyValue)
    {
        writer.Write('{');
        var isFirst = true;
        foreach (var (key, value) in _values)
        {
            if (!isFirst) writer.Write(", ");
            isFirst = false;
            DataPrimitve.WriteQuoted(writer, key);
            writer.Write(": ");
            value.Write(writer, takesAnyValue);
        }
        writer.Write('}');
    }
}
