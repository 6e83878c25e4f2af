using System.Collections;
using System.Globalization;
using System.Text;

namespace Zelvora.Data;

/// <summary>
/// A node of a JSON document. Look-ups by key never fail: what is missing answers <see cref="Null"/>, so that
/// <c>document["a"]["b"]</c> is safe. Test <see cref="ContainsKey"/> before converting: a missing value converts to text and to
/// a whole number only.
/// </summary>
public abstract class DataElement : IEnumerable<DataElement>
{
    /// <summary>What a missing key answers.</summary>
    public static DataElement Null => NullElement.Instance;

    public bool IsNull => DataType == DataType.Null;

    public abstract DataType DataType { get; }

    public virtual int Count => 0;

    /// <summary>Setting is ignored by everything but objects.</summary>
    public virtual DataElement this[string key] { get => Null; set { } }

    public virtual DataElement this[int index] => Null;

    public virtual bool ContainsKey(string key) => false;

    /// <summary>An object's keys and values in the order in which they were added.</summary>
    public virtual IEnumerable<KeyValuePair<string, DataElement>> GetDataPairs() => [];

    /// <summary>Adds the top-level keys of another object that this one lacks; changes nothing else.</summary>
    public virtual void Merge(DataElement? other) { }

    /// <summary>An array's children; nothing for other nodes.</summary>
    public virtual IEnumerator<DataElement> GetEnumerator() => Enumerable.Empty<DataElement>().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>JSON text, with comments and single quotes allowed.</summary>
    /// <exception cref="FormatException">The text is no JSON; the message tells the line.</exception>
    public static DataElement Parse(string text) => new TokenJsonParser(text).Parse();

    /// <summary>JSON in one line for objects and arrays, the bare value for others.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        Write(text);
        return text.ToString();
    }

    internal abstract void Write(StringBuilder text);

    /// <summary>The value that conversions start from; none for a JSON null.</summary>
    protected virtual object? Convertible => throw new InvalidCastException($"{DataType} is no single value.");

    public static implicit operator DataElement(bool value) => new DataPrimitve(value);

    public static implicit operator DataElement(int value) => new DataPrimitve((long)value);

    public static implicit operator DataElement(long value) => new DataPrimitve(value);

    public static implicit operator DataElement(double value) => new DataPrimitve(value);

    public static implicit operator DataElement(string? value) => new DataPrimitve(value);

    public static implicit operator bool(DataElement element) => Convert.ToBoolean(element.Convertible, CultureInfo.InvariantCulture);

    /// <summary>The lenient one: what is missing or no single value gives 0.</summary>
    public static implicit operator int(DataElement element) =>
        element is DataPrimitve ? Convert.ToInt32(element.Convertible, CultureInfo.InvariantCulture) : 0;

    public static implicit operator long(DataElement element) => Convert.ToInt64(element.Convertible, CultureInfo.InvariantCulture);

    // A number that doesn't fit is refused, where a cast of the whole number would cut it.
    public static explicit operator byte(DataElement element) => Convert.ToByte(element.Convertible, CultureInfo.InvariantCulture);

    public static explicit operator sbyte(DataElement element) => Convert.ToSByte(element.Convertible, CultureInfo.InvariantCulture);

    public static explicit operator short(DataElement element) => Convert.ToInt16(element.Convertible, CultureInfo.InvariantCulture);

    public static explicit operator ushort(DataElement element) => Convert.ToUInt16(element.Convertible, CultureInfo.InvariantCulture);

    public static explicit operator uint(DataElement element) => Convert.ToUInt32(element.Convertible, CultureInfo.InvariantCulture);

    public static implicit operator float(DataElement element) => Convert.ToSingle(element.Convertible, CultureInfo.InvariantCulture);

    public static implicit operator double(DataElement element) => Convert.ToDouble(element.Convertible, CultureInfo.InvariantCulture);

    public static implicit operator string(DataElement element) => element.ToString();
}
