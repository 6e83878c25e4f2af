using System.Text;

namespace Zelvora.Debugging;

/// <summary>The log lines that the panel shows, on whichever thread they come. The whole log lies in <see cref="LogFile"/>.</summary>
public sealed class DeviceLog
{
    private const int MostCharacters = 15_000, KeptCharacters = 14_000;

    private readonly StringBuilder _lines = new();

    /// <summary>Grows with each change.</summary>
    public int Version { get; private set; }

    /// <summary>Beyond its limit the log keeps its beginning, where most troubles start.</summary>
    public void Add(string line)
    {
        lock (_lines)
        {
            if (_lines.Length > MostCharacters) _lines.Length = KeptCharacters;
            _lines.Append(line).Append('\n');
            Version++;
        }
    }

    public void Clear()
    {
        lock (_lines)
        {
            _lines.Clear();
            Version++;
        }
    }

    public override string ToString()
    {
        lock (_lines) return _lines.ToString();
    }
}
