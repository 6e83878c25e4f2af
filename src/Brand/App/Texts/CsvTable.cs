using System.Text;

namespace Lumora.App;

/// <summary>
/// Reads comma-separated text: fields may be quoted, "" stands for a quote, and \n for a line break. A comma at a line's end begins no
/// further field.
/// </summary>
internal static class CsvTable
{
    public static IEnumerable<string[]> Read(string text)
    {
        var row = new List<string>();
        var field = new StringBuilder();
        var (isQuoted, wasQuoted) = (false, false);
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            if (c == '"')
            {
                if (isQuoted && i + 1 < text.Length && text[i + 1] == '"') field.Append(text[++i]);
                else isQuoted = !isQuoted;
                wasQuoted = true;
            }
            else if (isQuoted || c is not (',' or '\n' or '\r')) field.Append(c);
            else if (c != '\r')
            {
                if (c == ',' || field.Length > 0 || wasQuoted) row.Add(Take(field));
                wasQuoted = false;
                if (c != '\n') continue;
                if (row.Count > 1) yield return [.. row];
                row.Clear();
            }
        }
        if (field.Length > 0 || wasQuoted) row.Add(Take(field));
        if (row.Count > 1) yield return [.. row];
    }

    private static string Take(StringBuilder field)
    {
        var text = field.ToString().Replace("\\n", "\n", StringComparison.Ordinal);
        field.Clear();
        return text;
    }
}
