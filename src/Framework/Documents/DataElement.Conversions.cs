using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;

namespace Zelvora.Data;

/// <summary>Nodes from values and values from nodes. No node, like a JSON null, gives each type's empty value.</summary>
public abstract partial class DataElement
{
    private static readonly Uri s_uri = new("http://0.0.0.0/");
    private static readonly SearchValues<char> Special = SearchValues.Create(['"', '\\', .. Enumerable.Range(0, ' ').Select(static code => (char)code)]);

    /// <summary>Stands for an address that isn't there.</summary>
    public static Uri ErrorUri => s_uri;

    /// <summary>The value that conversions start from; none for a JSON null.</summary>
    private protected virtual object? Convertible => throw new InvalidCastException($"{DataType} is no single value.");

    /// <summary><see cref="Null"/> for nothing and for what can't be a single value.</summary>
    public static DataElement ToDataPrimitive(object? value) => value is not null && DataPrimitve.CanHold(value) ? new DataPrimitve(value) : Null;

    /// <summary>Makes a document of values, of pairs with texts as keys, and of sequences of all these.</summary>
    /// <returns>None for nothing.</returns>
    public static DataElement? ToDataElement(object? value) => value switch
    {
        null => null,
        DataElement element => element,
        string => ToDataPrimitive(value),
        IEnumerable<KeyValuePair<string, object?>> pairs => new DataObject(ToDataPairEnumerable(pairs)),
        IDictionary map when map.Keys.Cast<object>().All(static key => key is string) => new DataObject(ToDataPairEnumerable(Pairs(map))),
        IEnumerable values => new DataArray(ToDataElementEnumerable(values.Cast<object?>())),
        _ => ToDataPrimitive(value),
    };

    public static IEnumerable<KeyValuePair<string, DataElement?>> ToDataPairEnumerable(IEnumerable<KeyValuePair<string, object?>> pairs) =>
        pairs.Select(static pair => KeyValuePair.Create(pair.Key, ToDataElement(pair.Value)));

    public static IEnumerable<DataElement?> ToDataElementEnumerable(IEnumerable<object?> values) => values.Select(ToDataElement);

    /// <summary>As it stands between the quotation marks of a JSON text.</summary>
    public static string? EscapeString(string? text)
    {
        var clean = text.AsSpan().IndexOfAny(Special);
        if (text is null || clean < 0) return text;
        var result = new StringBuilder(text, 0, clean, text.Length + 16);
        foreach (var c in text.AsSpan(clean))
        {
            _ = c switch
            {
                '"' or '\\' => result.Append('\\').Append(c),
                '\n' => result.Append("\\n"),
                '\r' => result.Append("\\r"),
                '\t' => result.Append("\\t"),
                < ' ' => result.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}"),
                _ => result.Append(c),
            };
        }
        return result.ToString();
    }

    public static implicit operator DataElement(bool value) => new DataPrimitve(value);
    public static implicit operator DataElement(byte value) => new DataPrimitve(value);
    public static implicit operator DataElement(char value) => new DataPrimitve(value);
    public static implicit operator DataElement(decimal value) => new DataPrimitve(value);
    public static implicit operator DataElement(double value) => new DataPrimitve(value);
    public static implicit operator DataElement(float value) => new DataPrimitve(value);
    public static implicit operator DataElement(int value) => new DataPrimitve(value);
    public static implicit operator DataElement(long value) => new DataPrimitve(value);
    public static implicit operator DataElement(sbyte value) => new DataPrimitve(value);
    public static implicit operator DataElement(short value) => new DataPrimitve(value);
    public static implicit operator DataElement(string? value) => new DataPrimitve(value);
    public static implicit operator DataElement(uint value) => new DataPrimitve(value);
    public static implicit operator DataElement(ulong value) => new DataPrimitve(value);
    public static implicit operator DataElement(ushort value) => new DataPrimitve(value);
    public static implicit operator DataElement(DateTime value) => new DataPrimitve(value);
    public static implicit operator DataElement(DateTimeOffset value) => new DataPrimitve(value);
    public static implicit operator DataElement(TimeSpan value) => new DataPrimitve(value);
    public static implicit operator DataElement(Guid value) => new DataPrimitve(value);
    public static implicit operator DataElement(Uri? value) => new DataPrimitve(value);

    // Texts are read, fractions rounded to the nearest, halves to the even neighbour, and what doesn't fit is refused, never cut.
    public static implicit operator bool(DataElement? element) => Convert.ToBoolean(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator byte(DataElement? element) => Convert.ToByte(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator char(DataElement? element) => Convert.ToChar(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator decimal(DataElement? element) => Convert.ToDecimal(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator double(DataElement? element) => Convert.ToDouble(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator float(DataElement? element) => Convert.ToSingle(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator long(DataElement? element) => Convert.ToInt64(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator sbyte(DataElement? element) => Convert.ToSByte(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator short(DataElement? element) => Convert.ToInt16(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator uint(DataElement? element) => Convert.ToUInt32(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator ulong(DataElement? element) => Convert.ToUInt64(element?.Convertible, CultureInfo.InvariantCulture);
    public static implicit operator ushort(DataElement? element) => Convert.ToUInt16(element?.Convertible, CultureInfo.InvariantCulture);

    /// <summary>The lenient one: what is missing or no single value gives 0.</summary>
    public static implicit operator int(DataElement? element) => (element as DataPrimitve)?.ToInt() ?? 0;

    /// <summary>Never fails: JSON for objects and arrays, the empty text for what is missing.</summary>
    public static implicit operator string(DataElement? element) => element?.ToString() ?? "";

    // These are handed out as they were put in, never read from text.
    public static implicit operator DateTime(DataElement? element) => Unwrap(element, DateTime.MinValue);
    public static implicit operator DateTimeOffset(DataElement? element) => Unwrap(element, DateTimeOffset.MinValue);
    public static implicit operator TimeSpan(DataElement? element) => Unwrap(element, TimeSpan.MinValue);
    public static implicit operator Guid(DataElement? element) => Unwrap(element, Guid.Empty);
    public static implicit operator Uri?(DataElement? element) => element is DataPrimitve { Value: null } ? null : Unwrap(element, s_uri);

    /// <summary>A setting of this name. Where it is missing, or can't be read as what it should be, the default holds and the log tells.</summary>
    public T Get<T>(string key, T otherwise) where T : struct, IConvertible
    {
        if (!ContainsKey(key)) return otherwise;
        try
        {
            return (T)Convert.ChangeType(this[key].Convertible ?? otherwise, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            Engine.Log.Error($"The setting {key} can't be read and stays {otherwise}: {e.Message}");
            return otherwise;
        }
    }

    private static T Unwrap<T>(DataElement? element, T missing) => element?.Convertible switch
    {
        null => missing,
        T value => value,
        var other => throw new InvalidCastException($"{other.GetType().Name} is no {typeof(T).Name}."),
    };

    private static IEnumerable<KeyValuePair<string, object?>> Pairs(IDictionary map)
    {
        foreach (DictionaryEntry entry in map) yield return KeyValuePair.Create((string)entry.Key, entry.Value);
    }
}
