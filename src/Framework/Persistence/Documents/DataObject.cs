/*
 * Keeps a JSON object's members in insertion order and writes them as text, each value appending
 * itself to one shared builder.
 */
using System.Text;

namespace Zelvora.Data;

public sealed class DataObject : DataElement
{
    private readonly OrderedDictionary<string, DataElement> _values = [];

    public override DataType DataType => DataType.Object;

    public override int Count => _values.Count;

    public override DataElement this[string key]
    {
        get => _values.GetValueOrDefault(key, Null);
        // A null is stored as a written null, so ContainsKey stays true.
        set => _values[key] = value ?? NullElement.Written;
    }

    public override bool ContainsKey(string key) => _values.ContainsKey(key);

    public override IEnumerable<KeyValuePair<string, DataElement>> GetDataPairs() => _values;

    public override void Merge(DataElement? other)
    {
        // Keys already here win, even those holding null.
        foreach (var (key, value) in other?.GetDataPairs() ?? []) _values.TryAdd(key, value);
    }

    internal override void Write(StringBuilder text)
    {
        text.Append('{');
        foreach (var (key, value) in _values)
        {
            // Only the first member follows '{', since a nested object ends in '}'.
            if (text[^1] != '{') text.Append(", ");
            DataPrimitve.WriteQuoted(text, key);
            value.Write(text.Append(": "));
        }
        text.Append('}');
    }
}
