using System.Text;

namespace Game.Jobs;

/// <summary>Reads comma-separated text as spreadsheets write it: quoted values may hold commas, line ends and doubled quotes.</summary>
public static class CsvText
{
    /// <returns>The rows with their values; an empty line is a row without any.</returns>
    public static List<string[]> Parse(string input)
    {
        var rows = new List<string[]>();
        var row = new List<string>();
        var value = new StringBuilder();
        var isQuoted = false;
        using var reader = new StringReader(input);
        while (reader.ReadLine() is { } line)
        {
            if (isQuoted) value.Append("\r\n");
            else if (line.Length == 0)
            {
                rows.Add([]);
                continue;
            }
            isQuoted = ReadLine(line, row, value, isQuoted);
            if (!isQuoted) EndRow();
        }
        if (isQuoted) EndRow();
        return rows;

        void EndRow()
        {
            EndValue(row, value);
            rows.Add([.. row]);
            row.Clear();
        }
    }

    /// <returns>Whether the last value goes on in the next line.</returns>
    private static bool ReadLine(string line, List<string> row, StringBuilder value, bool isQuoted)
    {
        var isStart = !isQuoted;
        for (var i = 0; i < line.Length; i++)
        {
            var c = line[i];
            if (c == '"' && isStart) isQuoted = true;
            else if (c == '"' && isQuoted)
            {
                if (i + 1 < line.Length && line[i + 1] == '"') value.Append(line[++i]);
                else isQuoted = false;
            }
            else if (c == ',' && !isQuoted)
            {
                EndValue(row, value);
                isStart = true;
                continue;
            }
            else value.Append(c);
            isStart = false;
        }
        return isQuoted;
    }

    private static void EndValue(List<string> row, StringBuilder value)
    {
        row.Add(value.ToString());
        value.Clear();
    }
}
