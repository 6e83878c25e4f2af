/*
 * Turns plain values into JSON text and back. Serialize walks the value recursively and appends to
 * one StringBuilder; Deserialize leaves the work to ZVPJsonReader and turns its FormatException
 * into a log line and null. The text "null" gives null as well, but without the log line.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>JSON as the device's side writes and reads it: nothing but printable ASCII.</summary>
public static class ZVPJson
{
    public static string Serialize(object? value)
    {
        var text = new StringBuilder();
        Write(value, text);
        return text.ToString();
    }

    /// <summary>Dictionaries, lists, texts, numbers and truth values; none, and a line in the log, when the text is no JSON.</summary>
    public static object? Deserialize(string text)
    {
        try
        {
            return new ZVPJsonReader(text).Read();
        }
        catch (FormatException e)
        {
            Log.Warning($"ZVPJson::Deserialize: Wrong json format ({e.Message})");
            return null;
        }
    }

    private static void Write(object? value, StringBuilder text)
    {
        // The order of cases matters. A string and a dictionary are also IEnumerable, so they must
        // come before the list case. An enum also passes the number test below, which would write
        // its name without quotes.
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool truth: text.Append(truth ? "true" : "false"); break;
            case string words: WriteText(words, text); break;
            case IDictionary members: WriteAll('{', '}', members.Keys, key => WriteMember(key!, members[key!], text), text); break;
            case IEnumerable items: WriteAll('[', ']', items, item => Write(item, text), text); break;
            case Enum name: WriteText(name.ToString(), text); break;
            // The range leaves out char and DateTime, which fall to the default and are quoted.
            // The invariant culture keeps 1.5 from becoming "1,5" on some systems.
            case IConvertible number when number.GetTypeCode() is >= TypeCode.SByte and <= TypeCode.Decimal:
                text.Append(number.ToString(CultureInfo.InvariantCulture));
                break;
            default: WriteText(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "", text); break;
        }
    }

    private static void WriteAll(char open, char close, IEnumerable items, Action<object?> write, StringBuilder text)
    {
        text.Append(open);
        var isFirst = true;
        foreach (var item in items)
        {
            // The comma goes before each item but the first, so an empty list gives [] and two
            // items give [1,2].
            if (!isFirst) text.Append(',');
            isFirst = false;
            write(item);
        }
        text.Append(close);
    }

    private static void WriteMember(object key, object? value, StringBuilder text)
    {
        WriteText(key.ToString() ?? "", text);
        text.Append(':');
        Write(value, text);
    }

    private static void WriteText(string words, StringBuilder text)
    {
        text.Append('"');
        foreach (var c in words)
        {
            _ = c switch
            {
                '"' => text.Append("\\\""),
                '\\' => text.Append("\\\\"),
                '\b' => text.Append("\\b"),
                '\f' => text.Append("\\f"),
                '\n' => text.Append("\\n"),
                '\r' => text.Append("\\r"),
                '\t' => text.Append("\\t"),
                >= ' ' and <= '~' => text.Append(c),
                _ => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}"),
            };
        }
        text.Append('"');
    }
}
