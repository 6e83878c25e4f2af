using System.Text;

namespace Engine.Desktop;

/// <summary>The environment as the system's libraries see it: what .NET sets in its own, they don't learn.</summary>
internal static unsafe class LibraryEnvironment
{
    private static ReadOnlySpan<byte> LanguageLibrary => "libicuuc.so."u8;

    /// <summary>Spares libraries what takes an old disk seconds. Before they are loaded, and before other threads start.</summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux()) return;
        // The runtime would look for thirty versions in turn, and the window's own libraries would have to wait for that.
        var version = FindLanguageVersion();
        if (!version.IsEmpty) Set("DOTNET_ICU_VERSION_OVERRIDE\0"u8, version);
        // For a short form of the half megabyte that tells how accents are typed, which is read twice. The folder is in memory: no power cut
        // can leave a damaged one.
        if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder)
            Set("XCOMPOSECACHE\0"u8, Encoding.UTF8.GetBytes(folder + '\0'));
    }

    /// <summary>Whatever the player has set stays. Both end with a zero.</summary>
    public static void Set(ReadOnlySpan<byte> name, ReadOnlySpan<byte> value)
    {
        var set = (delegate* unmanaged<byte*, byte*, int, int>)ProcessorDrawing.Find(ProcessorDrawing.SystemLibrary, "setenv");
        if (set == null) return;
        fixed (byte* variable = name, text = value) _ = set(variable, text, 0);
    }

    private static ReadOnlySpan<byte> FindLanguageVersion()
    {
        try
        {
            return FindNewest(File.ReadAllBytes("/etc/ld.so.cache"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return default;
        }
    }

    /// <summary>The number as it is written, with the zero behind it: to work with numbers would load the very library.</summary>
    /// <param name="list">The system's list of all libraries.</param>
    internal static ReadOnlySpan<byte> FindNewest(ReadOnlySpan<byte> list)
    {
        ReadOnlySpan<byte> newest = default;
        for (int at; (at = list.IndexOf(LanguageLibrary)) >= 0;)
        {
            list = list[(at + LanguageLibrary.Length)..];
            var end = list.IndexOf((byte)0);
            if (end <= 0 || list[..end].ContainsAnyExceptInRange((byte)'0', (byte)'9')) continue;
            var version = list[..(end + 1)];
            if (version.Length > newest.Length || (version.Length == newest.Length && version.SequenceCompareTo(newest) > 0)) newest = version;
        }
        return newest;
    }
}
