using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Engine;

namespace Zelvora.Debugging;

/// <summary>
/// The one file that the log is written into, for developers: a new one in each run, and ten are kept. All operations wait for the disk, so
/// call them within <see cref="FileWork"/>.
/// </summary>
public static class LogFile
{
    private const int Kept = 10;

    /// <summary>Longer addresses don't reach every mail program.</summary>
    private const int MailedCharacters = 1000;

    static LogFile() => Host.OnReset(static () => Name = "");

    /// <summary>Its whole path; empty until it was begun.</summary>
    public static string Name { get; private set; } = "";

    /// <param name="isSameFile">Takes the place of the last run's file.</param>
    public static void Begin(bool isSameFile = false)
    {
        var now = DateTime.Now;
        var time = isSameFile ? "" : now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        var name = Path.Combine(Host.Settings.DataFolder, $"Log{time}.txt");
        File.WriteAllText(name, string.Create(CultureInfo.InvariantCulture, $"[{Host.Settings.ProductName}] - {now:yyyy/MM/dd HH:mm:ss}\n"));
        Name = name;
        // The clock may have gone back, and then the new one isn't the last by its name.
        var files = Directory.GetFiles(Host.Settings.DataFolder, "Log??????????????.txt");
        foreach (var old in files.OrderByDescending(file => file == name).ThenByDescending(static file => file, StringComparer.Ordinal).Skip(Kept)) File.Delete(old);
    }

    public static void Append(string lines)
    {
        if (Name.Length == 0) Begin();
        File.AppendAllText(Name, lines);
    }

    /// <summary>An address that opens a mail with the end of the log.</summary>
    public static string MailTo(string address)
    {
        var subject = $"{Host.Settings.ProductName} - Device log";
        var body = "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\nModel: " + RuntimeInformation.RuntimeIdentifier
            + "\n\nOS: " + RuntimeInformation.OSDescription + "\n\nDevice log: \n\n------------------" + ReadEnd() + "\n\n------------------";
        return $"mailto:{address}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
    }

    private static string ReadEnd()
    {
        using var file = new FileStream(Name, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        file.Seek(-Math.Min(file.Length, MailedCharacters), SeekOrigin.End);
        using var reader = new StreamReader(file, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
