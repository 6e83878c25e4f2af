using System.Collections;
using System.Text;

namespace Zelvora.Data;

/// <summary>
/// A node of a JSON document. Look-ups by key never fail: what is missing answers <see cref="Null"/>, so that
/// <c>document["a"]["b"]</c> is safe. Test <see cref="ContainsKey"/> before converting: a missing value converts to text and to
/// a whole number only. The same node may hang in several documents.
/// </summary>
public abstract partial class DataElement : IEnumerable
{
    private static readonly IJsonParser s_parser = new TokenJsonParser();

    /// <summary>Counts all changes of all documents, so that a text can tell whether anything below it is newer.</summary>
    private static long s_changes;

    private string? _json;
    private long _writtenAt;
    private long _changedAt;

    /// <summary>What a missing key answers.</summary>
    public static DataElement Null => NullElement.Instance;

    /// <summary>True for a missing value and for a JSON null.</summary>
    public bool IsNull => this is NullElement;

    public abstract DataType DataType { get; }

    public virtual int Count => 0;

    /// <summary>Setting is ignored by everything but objects.</summary>
    public virtual DataElement this[string key] { get => Null; set { } }

    /// <summary>Setting is ignored by everything but arrays, which refuse a place that they don't have.</summary>
    public virtual DataElement this[int index] { get => Null; set { } }

    /// <summary>The nodes right below this one.</summary>
    private protected virtual IReadOnlyCollection<DataElement> Children => [];

    /// <summary>JSON text, with comments and single quotes allowed.</summary>
    /// <exception cref="FormatException">The text is no JSON; the message tells the line.</exception>
    public static DataElement Parse(string text)
    {
        var root = s_parser.Parse(text);
        if (root is DataObject or DataArray) root.Keep(text);
        return root;
    }

    public virtual bool ContainsKey(string key) => false;

    /// <summary>An object's keys and values in the order in which they were added.</summary>
    public virtual IEnumerable<KeyValuePair<string, DataElement>> GetDataPairs() => [];

    /// <summary>Adds the top-level keys of another object that this one lacks, with the other's own nodes; changes nothing else.</summary>
    public virtual void Merge(DataElement? other) { }

    /// <summary>An object's keys and values, an array's children, nothing for other nodes.</summary>
    IEnumerator IEnumerable.GetEnumerator() => this is DataObject ? GetDataPairs().GetEnumerator() : Children.GetEnumerator();

    /// <summary>
    /// JSON in one line for objects and arrays, the bare value for others. The text is kept until something in it changes; that of a
    /// parsed document is the one it was read from.
    /// </summary>
    /// <exception cref="InvalidOperationException">See <see cref="Save(TextWriter)"/>.</exception>
    public override string ToString()
    {
        if (_json is not null && !HasChangedSince(_writtenAt)) return _json;
        using var text = new StringWriter();
        Write(text, takesAnyValue: false);
        return Keep(text.ToString());
    }

    /// <summary>Writes the node as JSON in one line.</summary>
    /// <exception cref="InvalidOperationException">There is a value without content.</exception>
    /// <exception cref="InvalidCastException">There is <see cref="Null"/>, which is no JSON null but a missing value.</exception>
    /// <exception cref="NotImplementedException">There is a date or another value that JSON doesn't know.</exception>
    public void Save(TextWriter textWriter)
    {
        ArgumentNullException.ThrowIfNull(textWriter);
        Write(textWriter, takesAnyValue: false);
    }

    /// <summary>Writes the same as UTF-8, and a date or another value that JSON doesn't know as its text. The stream stays open.</summary>
    public void Save(Stream stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        using var writer = new StreamWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), leaveOpen: true);
        Write(writer, takesAnyValue: true);
    }

    internal abstract void Write(TextWriter writer, bool takesAnyValue);

    private protected void NoteChange() => _changedAt = Interlocked.Increment(ref s_changes);

    private bool HasChangedSince(long time)
    {
        if (_changedAt > time) return true;
        foreach (var child in Children)
            if (child.HasChangedSince(time)) return true;
        return false;
    }

    private string Keep(string text)
    {
        _writtenAt = Interlocked.Read(ref s_changes);
        return _json = text;
    }
}
