using System.Text;
using Engine;

namespace Lumora.App;

/// <summary>Reads tables of texts: lines, pairs of key and value, and comma-separated records. \n in a text stands for a line break.</summary>
public sealed class TextTableReader(byte[]? mBuffer)
{
    private readonly RecordBuffer<string> _record = new();
    private int mOffset;

    public TextTableReader(TextResource asset) : this(asset.Bytes) { }

    public bool canRead => mBuffer is not null && mOffset < mBuffer.Length;

    public static string ReadLine(byte[] buffer, int start, int count) => Encoding.UTF8.GetString(buffer, start, count);

    /// <returns>None at the end.</returns>
    public string? ReadLine(bool skipEmptyLines = true)
    {
        while (skipEmptyLines && canRead && mBuffer![mOffset] < 32) mOffset++;
        if (!canRead) return null;
        var start = mOffset;
        while (canRead && mBuffer![mOffset] is not ((byte)'\r' or (byte)'\n')) mOffset++;
        var line = ReadLine(mBuffer!, start, mOffset - start);
        if (canRead && mBuffer![mOffset++] == '\r' && canRead && mBuffer[mOffset] == '\n') mOffset++;
        return line;
    }

    /// <summary>Lines such as "key = value"; // begins a comment, and the later one of two equal keys holds.</summary>
    public Dictionary<string, string> ReadDictionary()
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        while (ReadLine() is { } line)
        {
            if (line.StartsWith("//", StringComparison.Ordinal)) continue;
            if (line.Split('=', 2, StringSplitOptions.RemoveEmptyEntries) is [var key, var value]) texts[key.Trim()] = BreakLines(value.Trim());
        }
        return texts;
    }

    /// <summary>
    /// The next record. Fields may be quoted and then run over several lines; "" stands for a quote. A comma at a line's end begins no
    /// further field.
    /// </summary>
    /// <returns>The same buffer each time; none at the end, also when a quoted field never ends.</returns>
    public RecordBuffer<string>? ReadCSV()
    {
        _record.Clear();
        var field = new StringBuilder();
        var (isQuoted, wasQuoted) = (false, false);
        for (var line = ReadLine(); line is not null; line = ReadLine(skipEmptyLines: false))
        {
            for (var i = 0; i < line.Length; i++)
            {
                var c = line[i];
                if (c == '"' && isQuoted && i + 1 < line.Length && line[i + 1] == '"') field.Append(line[++i]);
                else if (c == '"') (isQuoted, wasQuoted) = (!isQuoted, true);
                else if (c == ',' && !isQuoted) Take();
                else field.Append(c);
            }
            if (!isQuoted)
            {
                if (field.Length > 0 || wasQuoted) Take();
                return _record;
            }
            field.Append('\n');
        }
        return null;

        void Take()
        {
            _record.Add(BreakLines(field.ToString()));
            field.Clear();
            wasQuoted = false;
        }
    }

    private static string BreakLines(string text) => text.Replace("\\n", "\n", StringComparison.Ordinal);
}
