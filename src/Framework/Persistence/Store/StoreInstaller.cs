using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// Brings the player's database file into place at the start: installs the shipped one, upgrades an older one, and replaces a
/// damaged one by its newest good backup. Each change is complete beside the file before one move puts it in place, so the
/// program may die anywhere in between. Nothing that may hold progress is ever deleted.
/// </summary>
internal sealed class StoreInstaller(string folder, string packagedFile)
{
    private readonly StoreFile _live = new(Path.Combine(folder, "game.db"));
    private readonly StoreFile _packaged = new(packagedFile, readOnly: true);
    private readonly StoreFile _beside = new(Path.Combine(folder, "tempDBCopy.db"));
    private readonly StoreBackups _backups = new(Path.Combine(folder, "Backups"));

    /// <summary>The file to use. It is the shipped one, which is never written, when no file of the player's can be used.</summary>
    /// <exception cref="InvalidOperationException">There is no file at all.</exception>
    public StoreFile Install(bool forceReset)
    {
        try
        {
            Directory.CreateDirectory(folder);
            StoreSteps.Delete(_beside.Path);
            StoreSteps.Delete(_beside.Journal);
            if (_live.Exists && _live.Inspect().Damage is { } damage) SetAside(damage);
            if (!_live.Exists) Restore();
            if (_packaged.Exists) Upgrade(forceReset);
            return _live;
        }
        catch (Exception e) when (_packaged.Exists && e is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"GameDB - the player's database can't be prepared: {e.Message}");
            return _live.IsGood ? _live : _packaged;
        }
    }

    /// <summary>For a file that turns out damaged or gone while the game runs.</summary>
    public void Replace(string damage)
    {
        Directory.CreateDirectory(folder);
        if (_live.Exists) SetAside(damage);
        Restore();
    }

    public void BackUp() => _backups.Add(_live);

    private void SetAside(string damage)
    {
        var number = 1;
        while (File.Exists(DamagedName(number))) number++;
        Log.Error($"GameDB - the database is damaged and kept as {Path.GetFileName(DamagedName(number))}: {damage}");
        StoreSteps.Move(_live.Path, DamagedName(number));
    }

    private string DamagedName(int number) => Path.Combine(folder, $"game.damaged-{number}.db");

    private void Restore()
    {
        if (_backups.FindNewestGood() is { } backup)
        {
            Log.Warning($"GameDB - going on with the backup {Path.GetFileName(backup.Path)}");
            CopyBeside(backup);
        }
        else if (_packaged.Exists)
        {
            Log.Info("GameDB No local DB copy over the source db");
            CopyBeside(_packaged);
        }
        else throw new InvalidOperationException("GameDB.DownloadDefaultDB() - not supported.");
        PutInPlace();
    }

    private void Upgrade(bool forceReset)
    {
        try
        {
            var live = _live.Inspect();
            var packaged = _packaged.Inspect();
            Log.Info($"GameDB Found db: version={live.Version}, packaged version={packaged.Version}");
            if (live.Format > StoreFile.FormatVersion) KeepNewer(live.Format);
            var isOlder = live.Version < packaged.Version || live.Version == packaged.Version && live.Content != packaged.Content;
            if (packaged.Damage is not null || !isOlder && !forceReset) return;
            Log.Info("GameDB Found newer version of database in assest, storing current state and updating new configs");
            _backups.Add(_live);
            CopyBeside(_packaged);
            TakeOverStates();
            PutInPlace();
            Log.Info($"GameDB - DB UPDATE DONE to Version {packaged.Version}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"GameDB - the upgrade failed, the game goes on with the older content: {e.Message}");
        }
    }

    /// <summary>A newer program wrote the file. This one uses it, but what it doesn't know would be lost when it saves.</summary>
    private void KeepNewer(int format)
    {
        var kept = Path.Combine(folder, $"game.format-{format}.db");
        if (File.Exists(kept)) return;
        CopyBeside(_live);
        StoreSteps.Move(_beside.Path, kept);
    }

    /// <summary>The shipped content with the player's states, by column name, since the tables may have changed.</summary>
    private void TakeOverStates()
    {
        using var connection = _beside.Open();
        connection.Execute("ATTACH $1 AS old", _live.Path);
        using (var transaction = connection.BeginTransaction())
        {
            var columns = string.Join(", ", connection.ReadAll(
                "SELECT name FROM pragma_table_info('state', 'old') INTERSECT SELECT name FROM pragma_table_info('state', 'main')",
                row => row.GetString(0).Quoted()));
            connection.Execute("DELETE FROM main.state WHERE state_id IN (SELECT state_id FROM old.state)");
            connection.Execute($"INSERT INTO main.state ({columns}) SELECT {columns} FROM old.state");
            transaction.Commit();
        }
        connection.Execute("DETACH old");
    }

    private void CopyBeside(StoreFile source) => StoreSteps.Copy(source.Path, _beside.Path);

    /// <summary>A journal without its file would be played back into the new one.</summary>
    private void PutInPlace()
    {
        if (!_live.Exists) StoreSteps.Delete(_live.Journal);
        StoreSteps.Move(_beside.Path, _live.Path);
    }
}
