/*
 * Wraps one plain value, sorts it into a JSON type by its runtime type and writes it as JSON, with
 * the quoting shared with object keys.
 */
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelvora.Data;

/// <summary>A text, a number or a truth value.</summary>
/// <param name="value">None stands for a JSON null.</param>
public sealed class DataPrimitve(object? value) : DataElement
{
    /// <summary>
    /// Whatever isn't listed, such as a char, counts as a string.
    /// </summary>
    public override DataType DataType => value switch
    {
        null => DataType.Null,
        bool => DataType.Boolean,
        sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal => DataType.Number,
        _ => DataType.String,
    };

    protected override object? Convertible => value;

    /// <summary>
    /// The invariant culture keeps 1.5 from becoming "1,5", which would break the JSON.
    /// </summary>
    public override string ToString() => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    internal override void Write(StringBuilder text)
    {
        // JSON has no NaN or infinity, so these numbers fall through and are written quoted, as
        // "NaN".
        if (value is null) text.Append("null");
        else if (value is bool truth) text.Append(truth ? "true" : "false");
        else if (DataType == DataType.Number && double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture))) text.Append(ToString());
        else WriteQuoted(text, ToString());
    }

    internal static void WriteQuoted(StringBuilder text, string value) =>
        text.Append('"').Append(JsonEncodedText.Encode(value, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)).Append('"');
}
