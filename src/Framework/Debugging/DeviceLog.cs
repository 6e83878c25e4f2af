using System.Runtime.InteropServices;
using System.Text;
using System.Threading.Tasks;
using Engine;

namespace Zelvora.Debugging;

/// <summary>The log lines that the panel collects, on whichever thread they come, and the mail that takes them to the developers.</summary>
public sealed class DeviceLog
{
    private const int MostCharacters = 15_000, KeptCharacters = 14_000;

    /// <summary>Longer addresses don't reach every mail program.</summary>
    private const int MailedCharacters = 1000;

    private readonly StringBuilder _lines = new();

    /// <summary>Grows with each change.</summary>
    public int Version { get; private set; }

    /// <summary>The whole log lies there after <see cref="Save"/>.</summary>
    public static string File => Path.Combine(Host.Settings.DataFolder, "device-log.txt");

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

    public void Save()
    {
        var (text, file) = (ToString(), File);
        FileWork.Do(() => SafeFile.Write(file, Encoding.UTF8.GetBytes(text)))
            .ContinueWith(static saving => Log.Error($"The device log can't be written: {saving.Exception!.InnerException!.Message}"),
                TaskContinuationOptions.OnlyOnFaulted);
    }

    /// <summary>An address that opens a mail with the end of the log.</summary>
    public string MailTo(string address)
    {
        var log = ToString();
        var end = log[Math.Max(0, log.Length - MailedCharacters)..];
        var subject = $"{Host.Settings.ProductName} - Device log";
        var body = "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\nModel: " + RuntimeInformation.RuntimeIdentifier
            + "\n\nOS: " + RuntimeInformation.OSDescription + "\n\nDevice log: \n\n------------------" + end + "\n\n------------------";
        return $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
    }
}
