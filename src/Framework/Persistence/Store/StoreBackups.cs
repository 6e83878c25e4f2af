using System.Globalization;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>The newest three whole copies of the database. They are numbered, since a laptop's clock may be wrong.</summary>
internal sealed class StoreBackups(string folder)
{
    private const int Kept = 3;

    public StoreFile? FindNewestGood() =>
        Files().Select(file => new StoreFile(file.Path)).FirstOrDefault(file => file.IsGood);

    /// <exception cref="SqliteException">The database can't be read, or the copy not written.</exception>
    public void Add(StoreFile live)
    {
        Directory.CreateDirectory(folder);
        var files = Files();
        var number = files.Count > 0 ? files[0].Number + 1 : 1;
        var unfinished = Path.Combine(folder, "unfinished.db");
        StoreSteps.Delete(unfinished);
        using (var source = live.Open())
        using (var copy = new SqliteConnection($"Data Source={unfinished};Pooling=False"))
        {
            copy.Open();
            source.BackupDatabase(copy);
        }
        StoreSteps.Move(unfinished, Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"game-{number:000000}.db")));
        foreach (var old in files.Skip(Kept - 1)) StoreSteps.Delete(old.Path);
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
