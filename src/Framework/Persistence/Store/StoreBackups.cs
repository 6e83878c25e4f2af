using System.Globalization;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// Whole copies of the database: the newest three, one that is at least a week old, and the one in which the player got furthest.
/// They are numbered, since a laptop's clock may be wrong.
/// </summary>
internal sealed class StoreBackups(string folder)
{
    private const int Newest = 3;
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    public bool Any => Files().Count > 0;

    /// <param name="takesAny">Passes over those that can't be read, when waiting for them has not helped.</param>
    /// <exception cref="StoreOutOfReachException">The one to take may be one that can't be read now.</exception>
    public (StoreFile File, StoreContent Content)? FindNewestGood(bool takesAny)
    {
        foreach (var (path, _) in Files())
        {
            var file = new StoreFile(path);
            try
            {
                if (file.Read() is { Damage: null, IsNewer: false } content && StateRecords.FindFault(content) is null) return (file, content);
            }
            catch (StoreOutOfReachException) when (takesAny)
            {
            }
        }
        return null;
    }

    /// <exception cref="SqliteException">The database can't be read, or the copy not written.</exception>
    public void Add(StoreFile live)
    {
        Directory.CreateDirectory(folder);
        var files = Files();
        var number = files.Count > 0 ? files[0].Number + 1 : 1;
        var unfinished = Path.Combine(folder, "unfinished.db");
        StoreSteps.Delete(unfinished);
        try
        {
            using var source = live.ConnectDB();
            using var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = unfinished, Pooling = false }.ToString());
            copy.Open();
            source.BackupDatabase(copy);
        }
        catch (Exception e)
        {
            SafeFile.Discard(unfinished);
            if (e is not SqliteException { MeansFullDisk: true } || !MakeRoom()) throw;
            Add(live);
            return;
        }
        StoreSteps.Move(unfinished, Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"game-{number:000000}.db")));
        DropOld();
    }

    /// <summary>On a full disk the oldest copy goes, but neither the newest nor the one that got furthest.</summary>
    /// <returns>False when there is none to spare.</returns>
    public bool MakeRoom()
    {
        try
        {
            var files = Files();
            if (files.Count < 2) return false;
            var furthest = Furthest(files);
            if (files.FindLast(file => file != files[0] && file.Path != furthest) is not { Path: { } spare }) return false;
            Log.Warning($"GameDB - the disk is full, {Path.GetFileName(spare)} makes room");
            StoreSteps.Delete(spare);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private void DropOld()
    {
        var files = Files();
        if (files.Count <= Newest) return;
        var older = files.Skip(Newest).Select(file => (file.Path, Age: File.GetLastWriteTimeUtc(files[0].Path) - File.GetLastWriteTimeUtc(file.Path))).ToList();
        var kept = files.Take(Newest).Select(file => file.Path).ToHashSet();
        if (older.Find(file => file.Age >= Week) is { Path: { } aWeekOld }) kept.Add(aWeekOld);
        // It will be a week old one day.
        if (older.FindLast(file => file.Age < Week) is { Path: { } ageing }) kept.Add(ageing);
        kept.Add(Furthest(files));
        foreach (var (path, _) in files)
            if (!kept.Contains(path)) StoreSteps.Delete(path);
    }

    private static string Furthest(List<(string Path, int Number)> files) => files.MaxBy(static file => Progress(file.Path)).Path;

    private static int Progress(string path)
    {
        try
        {
            return new StoreFile(path).Read() is { Damage: null } content ? StateRecords.Progress(content.States) : -1;
        }
        catch (StoreOutOfReachException)
        {
            // It may hold anything, so it stays.
            return int.MaxValue;
        }
    }

    /// <summary>Newest first.</summary>
    private List<(string Path, int Number)> Files()
    {
        if (!Directory.Exists(folder)) return [];
        return [.. Directory.GetFiles(folder, "game-*.db")
            .Select(path => (path, int.TryParse(Path.GetFileNameWithoutExtension(path).AsSpan(5), CultureInfo.InvariantCulture, out var number) ? number : 0))
            .OrderByDescending(file => file.Item2)];
    }
}
