using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// Brings the player's database file into place at the start: installs the shipped one, upgrades an older one, and replaces a
/// damaged one by its newest good backup. Each change is complete beside the file before one move puts it in place, so the
/// program may die anywhere in between. Nothing that may hold progress is ever deleted, and nothing takes its place unread.
/// </summary>
internal sealed partial class StoreInstaller
{
    private readonly StoreFile _packaged;

    /// <summary>Of the main folder, also when the game plays apart.</summary>
    private readonly StoreBackups _mainBackups;

    private string _folder;
    private StoreFile _live, _beside;

    private StoreBackups _backups;

    public StoreInstaller(string folder, string packagedFile)
    {
        _packaged = new StoreFile(packagedFile, readOnly: true);
        (_folder, _live, _beside, _left, _backups) = Places(folder);
        _mainBackups = _backups;
    }

    /// <summary>A newer program's save stands in the player's folder; this one leaves it alone and has a save of its own.</summary>
    public bool PlaysApart { get; private set; }

    /// <summary>The file to use, with what it holds. It is the shipped one, which is never written, where the player has none and none can be made.</summary>
    /// <param name="forceReset">Upgrades in any case.</param>
    /// <param name="hasWaited">Waiting has not helped: a disk that can't read the file won't do so later, either.</param>
    /// <exception cref="StoreOutOfReachException">The player has a save that can't be read now.</exception>
    /// <exception cref="InvalidOperationException">There is no file at all.</exception>
    public (StoreFile File, StoreContent Content) Install(bool forceReset, bool hasWaited)
    {
        var content = _live.Exists ? ReadLive(hasWaited) : null;
        Log.Info(content is null ? $"GameDB Not found db:{_live.Path}" : $"GameDB Found db: {_live.Path} vesion ={content.Version}");
        if (content is { IsNewer: true } && !PlaysApart)
        {
            Log.Warning($"GameDB - a newer version of the game has saved here (format {content.Format}); this one plays apart");
            PlaysApart = true;
            (_folder, _live, _beside, _left, _backups) = Places(Path.Combine(_folder, $"format-{StoreFile.FormatVersion}"));
            return Install(forceReset, hasWaited);
        }
        try
        {
            Directory.CreateDirectory(_folder);
            content = TakeOver(content, hasWaited);
            content = MakeGood(content, hasWaited);
            if (_packaged.Exists) return (_live, Upgrade(content, forceReset));
            Log.Info($"GameDB Not found packaged file:{_packaged.Path}");
            return (_live, content);
        }
        catch (Exception e) when (e is not StoreOutOfReachException && e is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"GameDB - the player's folder can't be written: {e.Message}");
            return Read(content, hasWaited) ?? throw new StoreOutOfReachException(e);
        }
    }

    /// <summary>Where the first try had to do with a file that is only read: the player's own, made from what the game went on with.</summary>
    /// <returns>None when another save has turned up meanwhile that isn't older.</returns>
    public StoreFile? MakeOwn(StoreContent known)
    {
        if (!_live.Exists || _live.Read() is not { Damage: null } found || StateRecords.FindFault(found) is not null)
            Replace("another one has taken its place", known);
        else if (found.Saves < known.Saves) Supersede(known);
        else return null;
        return _live;
    }

    /// <summary>For a file that turns out damaged or gone while the game runs.</summary>
    /// <param name="damage">What is wrong with it.</param>
    /// <param name="known">Everything that the game knows.</param>
    public void Replace(string damage, StoreContent known)
    {
        WriteBeside(known);
        if (_live.Exists) SetAside(damage);
        PutInPlace();
    }

    /// <summary>For a sound file that isn't the one which the game has saved to: it becomes a backup.</summary>
    /// <param name="known">Everything that the game knows.</param>
    public void Supersede(StoreContent known)
    {
        // First, or on a full disk each try would leave one more backup in the room that was made for it.
        WriteBeside(known);
        try
        {
            _backups.Add(_live);
        }
        catch
        {
            SafeFile.Discard(_beside.Path);
            throw;
        }
        PutInPlace();
    }

    public void BackUp() => _backups.Add(_live);

    /// <inheritdoc cref="StoreBackups.MakeRoom"/>
    public bool MakeRoom() => _backups.MakeRoom();

    private static (string, StoreFile, StoreFile, StoreFile, StoreBackups) Places(string folder) => (folder, new StoreFile(Path.Combine(folder, "game.db")),
        new StoreFile(Path.Combine(folder, "tempDBCopy.db")), new StoreFile(Path.Combine(folder, "left.db")), new StoreBackups(Path.Combine(folder, "Backups")));

    /// <summary>In a folder that can't be written: the best that can be read.</summary>
    private (StoreFile File, StoreContent Content)? Read(StoreContent? live, bool hasWaited)
    {
        // Whoever went on with the older save would put it in the place of what was left.
        if (ReadLeft(hasWaited) is { } left && IsLater(left, live)) return hasWaited ? (new StoreFile(_left.Path, readOnly: true), left) : null;
        if (live is { Damage: null } && StateRecords.FindFault(live) is null) return (_live, live);
        var hasSave = live is not null || _backups.Any;
        if (hasSave && !hasWaited) return null;
        if (FindBackup(hasWaited) is { } backup) return (new StoreFile(backup.File.Path, readOnly: true), backup.Content);
        return !hasSave && _packaged.Exists ? (_packaged, _packaged.Read()) : null;
    }

    private StoreContent ReadLive(bool hasWaited)
    {
        try
        {
            return _live.Read();
        }
        catch (StoreOutOfReachException e) when (hasWaited && e.InnerException is SqliteException { IsReadError: true })
        {
            return new StoreContent(e.Message);
        }
    }

    /// <param name="content">None when there is no file.</param>
    /// <param name="hasWaited">See <see cref="Install"/>.</param>
    private StoreContent MakeGood(StoreContent? content, bool hasWaited)
    {
        if (content is null || content.Damage is not null) return Restore(hasWaited, content?.Damage);
        var fault = StateRecords.FindFault(content);
        // A backup that can't be read now matters only when it is needed.
        if (FindBackup(hasWaited || fault is null) is not { } backup) return content;
        fault ??= FindLost(content, backup.Content);
        return fault is null ? content : PutInPlace(backup.File, fault);
    }

    private static string? FindLost(StoreContent content, StoreContent backup)
    {
        var ids = content.States.Select(state => state.Key).ToHashSet();
        return backup.States.Find(state => !ids.Contains(state.Key)) is { Key: { } lost } ? $"the record \"{lost}\" is missing" : null;
    }

    private void SetAside(string damage)
    {
        var number = 1;
        while (File.Exists(DamagedName(number))) number++;
        Log.Error($"GameDB - the database can't be used and is kept as {Path.GetFileName(DamagedName(number))}: {damage}");
        StoreSteps.Move(_live.Path, DamagedName(number));
    }

    private string DamagedName(int number) => Path.Combine(_folder, $"game.damaged-{number}.db");

    private (StoreFile File, StoreContent Content)? FindBackup(bool hasWaited) =>
        _backups.FindNewestGood(hasWaited) ?? (PlaysApart ? _mainBackups.FindNewestGood(hasWaited) : null);

    /// <param name="hasWaited">See <see cref="Install"/>.</param>
    /// <param name="damage">Of the file that is there; none when there is none.</param>
    private StoreContent Restore(bool hasWaited, string? damage)
    {
        if (FindBackup(hasWaited) is { } backup)
        {
            var content = PutInPlace(backup.File, damage);
            Log.Warning($"GameDB - going on with the backup {Path.GetFileName(backup.File.Path)}");
            return content;
        }
        if (!_packaged.Exists) GameDB.DownloadDefaultDB();
        var shipped = PutInPlace(_packaged, damage);
        Log.Info("GameDB No local DB copy over the source db");
        return shipped;
    }

    /// <summary>The copy is complete before the old file, if there is one, is kept aside.</summary>
    private StoreContent PutInPlace(StoreFile source, string? damage)
    {
        CopyBeside(source);
        if (damage is not null) SetAside(damage);
        PutInPlace();
        return _live.Read();
    }

    /// <summary>A whole file with everything that the game knows, as far as the shipped one has tables for it.</summary>
    private void WriteBeside(StoreContent known)
    {
        Directory.CreateDirectory(_folder);
        CopyBeside(_packaged.Exists || FindBackup(hasWaited: true) is not { } backup ? _packaged : backup.File);
        try
        {
            TableCopyFlow(known, isWhole: true);
        }
        catch
        {
            SafeFile.Discard(_beside.Path);
            throw;
        }
    }

    private StoreContent Upgrade(StoreContent live, bool forceReset)
    {
        try
        {
            var packaged = _packaged.ReadVersion();
            Log.Info($"GameDB Found packaged file: {_packaged.Path} version={packaged.Version}");
            var isOlder = live.Version < packaged.Version || live.Version == packaged.Version && live.Fingerprint != packaged.Fingerprint;
            if (packaged.Damage is not null || !isOlder && !forceReset || _packaged.Read().Damage is not null) return live;
            Log.Info("GameDB Found newer version of database in assest, storing current state and updating new configs");
            _backups.Add(_live);
            CopyBeside(_packaged);
            TableCopyFlow(live, isWhole: false);
            PutInPlace();
            Log.Info($"GameDB - DB UPDATE DONE to Version {packaged.Version}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"GameDB - init failed:{e.Message}, the game goes on with the older content");
            SafeFile.Discard(_beside.Path);
            return live;
        }
        return _live.Read();
    }

    /// <summary>The shipped content with the player's rows: all states, and those of the shared tables that there still are.</summary>
    /// <param name="live">Has the player's rows.</param>
    /// <param name="isWhole">It replaces the content of the other tables, too.</param>
    private void TableCopyFlow(StoreContent live, bool isWhole)
    {
        using var connection = _beside.ConnectDB();
        using var transaction = connection.BeginTransaction();
        foreach (var name in connection.ReadAll("SELECT name FROM sqlite_master WHERE type = 'table'", row => row.GetString(0)))
        {
            if (isWhole && live.Tables.ContainsKey(name)) connection.Execute($"DELETE FROM {name.Quoted()}");
            else if (name != StoreTable.States && !name.EndsWith(StoreTable.SharedEnding, StringComparison.Ordinal)) continue;
            var table = new StoreTable(name);
            foreach (var (id, row) in live.Tables.GetValueOrDefault(name, [])) table.Write(connection, id, row);
        }
        SaveCount.Write(connection, live.Saves);
        transaction.Commit();
    }

    /// <summary>What a killed start left there goes with its journal, which would be played back into the new copy.</summary>
    private void CopyBeside(StoreFile source)
    {
        if (File.Exists(_beside.Path)) Log.Info("GameDB - temp DB copy found - deleting");
        StoreSteps.Delete(_beside.Path);
        StoreSteps.Delete(_beside.Journal);
        StoreSteps.Copy(source.Path, _beside.Path);
        Log.Info("GameDB DB temp copy");
    }

    /// <summary>A journal without its file would be played back into the new one.</summary>
    private void PutInPlace() => PutInPlace(_beside);

    private void PutInPlace(StoreFile complete)
    {
        var isThere = _live.Exists;
        Log.Info(isThere ? "GameDB - Local DB copy exists - overriding" : "GameDB - Local DB copy doesnt exist - copying over.");
        if (!isThere) StoreSteps.Delete(_live.Journal);
        StoreSteps.Move(complete.Path, _live.Path);
    }
}
