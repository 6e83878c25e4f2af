using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelvora.Data;

/// <summary>A text, a number or a truth value.</summary>
public sealed class DataPrimitve(object value) : DataElement
{
    public override DataType DataType => value switch
    {
        string => DataType.String,
        bool => DataType.Boolean,
        _ => DataType.Number,
    };

    protected override object Convertible => value;

    public override string ToString() => Convert.ToString(value, CultureInfo.InvariantCulture)!;

    internal override void Write(StringBuilder text)
    {
        if (value is string or double.NaN or double.PositiveInfinity or double.NegativeInfinity) WriteQuoted(text, ToString());
        else if (value is bool truth) text.Append(truth ? "true" : "false");
        else text.Append(ToString());
    }

    internal static void WriteQuoted(StringBuilder text, string value) =>
        text.Append('"').Append(JsonEncodedText.Encode(value, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)).Append('"');
}
