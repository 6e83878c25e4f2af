using System.Reflection.Metadata;
using ConfettiDays;
using Viewer;

[assembly: MetadataUpdateHandler(typeof(Changes))]

namespace Viewer;

/// <summary>Hears of saved files: of code that was replaced in the running program, and of content.</summary>
internal static class Changes
{
    private static readonly AutoResetEvent Saved = new(false);
    private static FileSystemWatcher? _content;

    public static bool AreWatched => _content is not null;

    public static void Watch()
    {
        _content = new FileSystemWatcher(GameFolders.Settings.ResourcesFolder) { IncludeSubdirectories = true };
        _content.Changed += static (_, _) => Saved.Set();
        _content.Created += static (_, _) => Saved.Set();
        _content.Renamed += static (_, _) => Saved.Set();
        _content.EnableRaisingEvents = true;
    }

    public static bool Take() => Saved.WaitOne(0);

    public static bool Wait() => Saved.WaitOne();

    /// <summary>The runtime calls it when new code is in place.</summary>
    public static void UpdateApplication(Type[]? _) => Saved.Set();
}
