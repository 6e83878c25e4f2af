using System.Reflection.Metadata;
using ConfettiDays;
using Viewer;

[assembly: MetadataUpdateHandler(typeof(Changes))]

namespace Viewer;

/// <summary>Hears of saved files: of code that was replaced in the running program, and of content.</summary>
internal static class Changes
{
    private const int SettleMilliseconds = 100;

    private static readonly AutoResetEvent Saved = new(false);
    private static FileSystemWatcher? _content;

    public static void Watch()
    {
        _content = new FileSystemWatcher(GameFolders.Settings.ResourcesFolder) { IncludeSubdirectories = true };
        _content.Changed += static (_, _) => Saved.Set();
        _content.Created += static (_, _) => Saved.Set();
        _content.Renamed += static (_, _) => Saved.Set();
        _content.EnableRaisingEvents = true;
    }

    /// <summary>Whether something was saved since the last call.</summary>
    public static bool Take() => Saved.WaitOne(0) && Settle();

    public static bool Wait() => Saved.WaitOne() && Settle();

    /// <summary>One save is often several changes, the first of which leaves half a file.</summary>
    private static bool Settle()
    {
        while (Saved.WaitOne(SettleMilliseconds)) { }
        return true;
    }

    /// <summary>The runtime calls it when new code is in place.</summary>
    public static void UpdateApplication(Type[]? _) => Saved.Set();
}
