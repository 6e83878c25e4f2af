using System.Threading.Tasks;
using Engine;

namespace Game.Jobs;

/// <summary>Pictures of weddings among the player's own files. Other threads write and delete them, in the order in which it was asked.</summary>
public static class WeddingFiles
{
    /// <summary>Photographs that are needed until the office has shown the wedding.</summary>
    public const string Photographs = "wedding";

    /// <summary>The album's cards; they stay.</summary>
    public const string Cards = "wedding_card";

    private static long _lastNumber;

    public static string PathOf(string folder, string name) => Path.Combine(Host.Settings.DataFolder, folder, name);

    /// <summary>For requests. Signs of the folder's name that mean something in an address are written in its way.</summary>
    public static string AddressOf(string folder, string name) => new Uri(PathOf(folder, name)).AbsoluteUri;

    /// <summary>A name that no file has, numbered by the clock.</summary>
    /// <param name="folder">Of the file.</param>
    /// <param name="ending">What follows the number.</param>
    public static string NewName(string folder, string ending)
    {
        _lastNumber = Math.Max(DateTime.Now.Ticks, _lastNumber + 1);
        while (File.Exists(PathOf(folder, $"{_lastNumber}{ending}"))) _lastNumber++;
        return $"{_lastNumber}{ending}";
    }

    /// <summary>With what a write that was cut short has left beside them. Files that are gone already are skipped.</summary>
    public static Task Delete(string folder, IEnumerable<string> names)
    {
        var paths = names.SelectMany(name => new[] { PathOf(folder, name), PathOf(folder, name) + SafeFile.Unfinished }).ToList();
        return FileWork.Do(() => Delete(paths));
    }

    /// <summary>For the start, when nothing is being written.</summary>
    public static Task DeleteAllBut(string folder, IEnumerable<string> names)
    {
        var kept = names.ToHashSet();
        return FileWork.Do(() =>
        {
            if (Directory.Exists(PathOf(folder, ""))) Delete(Directory.EnumerateFiles(PathOf(folder, "")).Where(path => !kept.Contains(Path.GetFileName(path))).ToList());
        });
    }

    /// <summary>Another program may hold one of them: that one stays, and the others go.</summary>
    private static void Delete(List<string> paths)
    {
        foreach (var path in paths.Where(File.Exists))
        {
            try
            {
                Log.Debug($"ClearFile = {path}");
                File.Delete(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"A picture can't be deleted: {e.Message}");
            }
        }
    }
}
