/*
 * Works out the host's settings from where the program lies and from two environment variables.
 * Content comes from beside the program if a resource pack is there, otherwise from a search up
 * through the parent folders.
 */
using Engine;

namespace ConfettiDays;

/// <summary>Where the game finds its content and keeps the player's data.</summary>
public static class GameFolders
{
    /// <summary>
    /// Worked out anew at each reading, so keep the result if it must not change.
    /// </summary>
    public static HostSettings Settings
    {
        get
        {
            var published = Path.Combine(AppContext.BaseDirectory, "content");
            var pack = Path.Combine(published, "resources.pack");
            var isPublished = File.Exists(pack);
            var content = isPublished ? published : FindContent();
            var isDebug = Environment.GetEnvironmentVariable("CONFETTI_DEBUG") == "1";
            var own = Environment.GetEnvironmentVariable("CONFETTI_DATA") ?? "";
            // A relative CONFETTI_DATA counts from the current directory. DoNotVerify gives the
            // system folder's path even if it doesn't exist yet; without it the path would come
            // back empty.
            var data = own.Length > 0
                ? Path.GetFullPath(own)
                : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "ConfettiDays");
            return new HostSettings
            {
                ProductName = "Confetti Days",
                ResourcesFolder = Path.Combine(content, "resources"),
                ResourcePack = isPublished ? pack : "",
                PackagedFolder = Path.Combine(content, "packaged"),
                DataFolder = data,
                PicturesFolder = own.Length > 0 ? "" : Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify),
                ChecksRecipes = isDebug,
                IsDebug = isDebug,
            };
        }
    }

    /// <summary>In the working copy that the program was built in.</summary>
    private static string FindContent()
    {
        // From /work/bin/Debug it tries that folder, then /work/bin, then /work, and takes the
        // first with content/resources.
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "resources"))) return Path.Combine(at.FullName, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
