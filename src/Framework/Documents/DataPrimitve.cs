using System.Globalization;

namespace Zelvora.Data;

/// <summary>A text, a number, a truth value, or a time, id or address, which only code can put into a document.</summary>
public sealed class DataPrimitve : DataElement
{
    /// <exception cref="ArgumentException">There are no conversions for a value of this type.</exception>
    public DataPrimitve(object? value)
    {
        if (value is not null && !CanHold(value)) throw new ArgumentException($"{value.GetType().Name} is no single value of a document.", nameof(value));
        Value = value;
    }

    public object? Value { get; }

    public override DataType DataType => Value switch
    {
        null => DataType.Null,
        bool => DataType.Boolean,
        _ when IsNumber(Value) => DataType.Number,
        _ => DataType.String,
    };

    private protected override object? Convertible => Value;

    /// <summary>Reads back to the same value.</summary>
    private string AllOfIt => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    public int ToInt() => Convert.ToInt32(Value, CultureInfo.InvariantCulture);

    /// <summary>For people: of fractions only the digits that are sure.</summary>
    public override string ToString() => Value switch
    {
        double value => value.ToString("G15", CultureInfo.InvariantCulture),
        float value => value.ToString("G7", CultureInfo.InvariantCulture),
        _ => AllOfIt,
    };

    /// <summary>The value as documents hold it; a text without its quotation marks.</summary>
    /// <exception cref="NotImplementedException">It is neither text nor number, such as a date.</exception>
    /// <exception cref="InvalidOperationException">It is a truth value or nothing.</exception>
    public string GetFormattedString() => DataType switch
    {
        DataType.String => Value as string ?? throw new NotImplementedException($"GetFormattedString from value type {Value!.GetType().Name}"),
        DataType.Number when Value is double or float && !double.IsFinite(Convert.ToDouble(Value, CultureInfo.InvariantCulture)) => $"\"{AllOfIt}\"",
        DataType.Number => AllOfIt,
        _ => throw new InvalidOperationException($"{DataType} has no formatted text."),
    };

    internal static bool CanHold(object value) =>
        IsNumber(value) || value is bool or string or char or DateTime or DateTimeOffset or TimeSpan or Guid or Uri;

    internal override void Write(TextWriter writer, bool takesAnyValue)
    {
        if (Value is bool truth) writer.Write(truth ? "true" : "false");
        else if (DataType == DataType.String) WriteQuoted(writer, takesAnyValue ? ToString() : GetFormattedString());
        else writer.Write(GetFormattedString());
    }

    internal static void WriteQuoted(TextWriter writer, string text)
    {
        writer.Write('"');
        writer.Write(EscapeString(text));
        writer.Write('"');
    }

    private static bool IsNumber(object value) => value is sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal;
}
