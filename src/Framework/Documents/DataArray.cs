/*
 * Holds an array node's children in a list and reports edits to the text cache of DataElement. The
 * methods that change the list call NoteChange, which stamps this node; ToString here, or on a
 * node above, finds the stamp by walking down through Children and then writes afresh. An edit
 * without NoteChange would leave an outdated text in use. A C# null is stored as
 * NullElement.Written, so Write finds a node at each place.
 */
namespace Zelvora.Data;

/// <summary>Children are found by identity: another node with the same value is another child.</summary>
public class DataArray : DataElement, IList<DataElement>
{
    private readonly List<DataElement> _list = [];

    public DataArray(params DataElement?[]? items) => AddRange(items);

    public DataArray(IEnumerable<DataElement?> items)
    {
        ArgumentNullException.ThrowIfNull(items);
        AddRange(items);
    }

    public override DataType DataType => DataType.Array;

    public override int Count => _list.Count;

    public virtual bool IsReadOnly => false;

    private protected override IReadOnlyCollection<DataElement> Children => _list;

    public override DataElement this[int index]
    {
        get => _list[index];
        set
        {
            _list[index] = value ?? NullElement.Written;
            NoteChange();
        }
    }

    /// <summary>Nothing and a JSON null are not added.</summary>
    public virtual void Add(DataElement? item)
    {
        // Insert, the indexer and AddRange keep a place for a null: adding 1, null and 2 one by
        // one gives [1, 2], while AddRange gives [1, null, 2].
        if (item is null || item == NullElement.Written) return;
        _list.Add(item);
        NoteChange();
    }

    /// <summary>Adds every item, nulls included.</summary>
    public void AddRange(IEnumerable<DataElement?>? items)
    {
        if (items is null) return;
        _list.AddRange(items.Select(static item => item ?? NullElement.Written));
        NoteChange();
    }

    public virtual void Insert(int index, DataElement? item)
    {
        _list.Insert(index, item ?? NullElement.Written);
        NoteChange();
    }

    public virtual bool Remove(DataElement item)
    {
        // Counts as a change even when the item isn't found; the next ToString then writes the
        // text again.
        NoteChange();
        return _list.Remove(item);
    }

    public virtual void RemoveAt(int index)
    {
        _list.RemoveAt(index);
        NoteChange();
    }

    public virtual void Clear()
    {
        _list.Clear();
        NoteChange();
    }

    public virtual int IndexOf(DataElement item) => _list.IndexOf(item);

    public virtual bool Contains(DataElement item) => _list.Contains(item);

    public virtual void CopyTo(DataElement[] array, int arrayIndex) => _list.CopyTo(array, arrayIndex);

    public virtual IEnumerator<DataElement> GetEnumerator() => _list.GetEnumerator();

    internal override void Write(TextWriter writer, bool takesAnyValue)
    {
        writer.Write('[');
        for (var i = 0; i < _list.Count; i++)
        {
            if (i > 0) writer.Write(", ");
            _list[i].Write(writer, takesAnyValue);
        }
        writer.Write(']');
    }
}
