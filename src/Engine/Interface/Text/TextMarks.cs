/*
 * Walks the text once, drops the marks it knows and adds the rest to the caller's list, one entry
 * for each Unicode character. The style in force lives in locals, while two stacks keep the outer
 * colours and sizes that an end mark brings back. The stacks are static and emptied at the start
 * of each Read, so calls must not overlap.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Reads the marks of a text: &lt;b&gt;, &lt;color=red&gt; or &lt;color=#F0789F&gt;, &lt;size=30&gt;, each with its end. Anything
/// else in such brackets is text.
/// </summary>
internal static class TextMarks
{
    private static readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = "#00FFFF", ["cyan"] = "#00FFFF", ["black"] = "#000000", ["blue"] = "#0000FF", ["brown"] = "#A52A2A",
        ["darkblue"] = "#0000A0", ["fuchsia"] = "#FF00FF", ["magenta"] = "#FF00FF", ["green"] = "#008000", ["grey"] = "#808080",
        ["lightblue"] = "#ADD8E6", ["lime"] = "#00FF00", ["maroon"] = "#800000", ["navy"] = "#000080", ["olive"] = "#808000",
        ["orange"] = "#FFA500", ["purple"] = "#800080", ["red"] = "#FF0000", ["silver"] = "#C0C0C0", ["teal"] = "#008080",
        ["white"] = "#FFFFFF", ["yellow"] = "#FFFF00",
    };

    /// <summary>
    /// Holds the colour from before each open mark, null being the text's own. With blue nested in
    /// red, the end of blue pops red, and the end of red pops null.
    /// </summary>
    private static readonly Stack<uint?> Colors = new();
    private static readonly Stack<float> Sizes = new();

    public static void Read(string text, float ownSize, bool withMarks, List<StyledCharacter> into)
    {
        into.Clear();
        Colors.Clear();
        Sizes.Clear();
        // Bold is a depth, so two nested b marks need two ends. Size is a share, 1 being the
        // text's own.
        var (color, size, bold) = ((uint?)null, 1f, 0);
        for (var i = 0; i < text.Length;)
        {
            // Without a closing bracket IndexOf gives -1 and the opening one is plain text. After
            // an unknown mark too, only that bracket is added and reading goes on right behind it,
            // so a known mark further inside is still found.
            if (withMarks && text[i] == '<' && text.IndexOf('>', i) is > 0 and var end)
            {
                var mark = text.AsSpan(i + 1, end - i - 1);
                var isMark = true;
                if (mark is "b") bold++;
                else if (mark is "/b") bold = Math.Max(0, bold - 1);
                else if (mark is "i" or "/i") { }
                else if (mark is "/color") color = Colors.Count > 0 ? Colors.Pop() : null;
                else if (mark is "/size") size = Sizes.Count > 0 ? Sizes.Pop() : 1;
                else if (mark.StartsWith("color=") && ToColor(mark[6..]) is { } found)
                {
                    Colors.Push(color);
                    color = found;
                }
                else if (mark.StartsWith("size=") && float.TryParse(mark[5..], CultureInfo.InvariantCulture, out var units) && units > 0)
                {
                    Sizes.Push(size);
                    // Kept as a share so that marked parts shrink with the rest: 30 units in a
                    // text of size 20 become 1.5, and a layout at size 10 then makes them 15 high.
                    size = units / ownSize;
                }
                else isMark = false;
                if (isMark)
                {
                    i = end + 1;
                    continue;
                }
            }
            // A broken half of a pair shows as the replacement character.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            i += length;
            // Dropping the carriage return turns a Windows line end into a single one.
            if (rune.Value != '\r') into.Add(new StyledCharacter(rune.Value, color, size, bold > 0));
        }
    }

    private static uint? ToColor(ReadOnlySpan<char> text)
    {
        var value = text.Trim('"').ToString();
        if (Names.TryGetValue(value, out var hex)) value = hex;
        // The form is checked before Color.Hex sees it: a # with six or eight hex digits. Anything
        // else gives null, which leaves the whole mark in the text.
        return value.Length is 7 or 9 && value[0] == '#' && value.AsSpan(1).IndexOfAnyExcept("0123456789abcdefABCDEF") < 0
            ? Color.Hex(value).ToBytes()
            : null;
    }
}
