using Engine;
using Microsoft.Data.Sqlite;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Reads the player's file at the start and writes the changed rows to it. A file that goes bad meanwhile is replaced, and whenever the
/// player has got on, a backup is made.
/// </summary>
internal sealed class StoreWriter
{
    private readonly StoreRows _rows;
    private readonly SavingThread _saving;
    private readonly StoreInstaller _installer;
    private readonly string _packagedFile;

    /// <summary>Held for each whole piece of work on the file.</summary>
    private readonly Lock _access = new();

    /// <summary>None until the start has read it.</summary>
    private StoreFile? _file;

    /// <summary>As the file should have it.</summary>
    private long _saves;

    /// <summary>Everything that can't be written now lies beside the file.</summary>
    private volatile bool _isLeft;
    private volatile bool _isClosed;
    private volatile bool _backUpWanted;
    private volatile bool _backUpMade;

    /// <summary>The file was replaced under the running game, and no save has succeeded since.</summary>
    private bool _wasReplaced;

    /// <summary>The progress that the last backup holds, for each state that can tell.</summary>
    private readonly Dictionary<string, int> _backedUp = [];

    public StoreWriter(StoreRows rows, string folder, string packagedFile)
    {
        (_rows, _packagedFile) = (rows, packagedFile);
        _installer = new StoreInstaller(folder, packagedFile);
        _saving = new SavingThread(SaveAndBackUp);
    }

    /// <inheritdoc cref="GameDB.PlaysApart"/>
    public bool PlaysApart => _installer.PlaysApart;

    public bool CanSave { get; private set; } = true;

    public event Action<bool>? CanSaveChanged;

    /// <summary>The log tells of each row that is written.</summary>
    public bool TellsStatements { get; set; }

    public bool IsBackUpWaiting => _backUpWanted;

    public bool IsBackedUp => !_backUpWanted && _backUpMade;

    /// <inheritdoc cref="GameDB.InitDB"/>
    public void Open(bool forceReset, bool hasWaited)
    {
        lock (_access)
        {
            var (file, content) = _installer.Install(forceReset, hasWaited);
            Use(file, content);
        }
    }

    /// <summary>Works on the shipped file itself from now on.</summary>
    public void OpenPackaged()
    {
        lock (_access)
        {
            var file = new StoreFile(_packagedFile);
            var content = file.Read();
            Debugger.Assert(content.Damage is null, $"GameDB - the shipped database can't be used: {content.Damage}");
            Use(file, content);
        }
    }

    private void Use(StoreFile file, StoreContent content)
    {
        _rows.Fill(content);
        foreach (var (id, row) in content.States) _backedUp[id] = StateRecords.Progress(id, row.Data);
        (_file, _saves) = (file, content.Saves);
        if (file.ReadOnly) ReportSaving(false, "the player's folder can't be used");
    }

    /// <summary>Something has changed; the caller doesn't wait until it is written.</summary>
    public void Wake()
    {
        _isLeft = false;
        _saving.Wake();
    }

    /// <summary>Ends the thread; what changes afterwards is written at once.</summary>
    public void Close()
    {
        _saving.Close();
        _isClosed = true;
    }

    /// <inheritdoc cref="GameDB.StopSaving"/>
    public void Stop()
    {
        _saving.Close();
        lock (_access) _file = null;
    }

    /// <inheritdoc cref="GameDB.BackUp"/>
    public void BackUp()
    {
        _backUpWanted = true;
        _saving.Wake();
    }

    /// <summary>Runs a statement on the file, between two saves.</summary>
    public void Execute(string statement)
    {
        lock (_access)
        {
            using var connection = _file!.ConnectDB();
            GameDB.ExecuteDBCommand(connection, statement);
        }
    }

    private bool SaveAndBackUp()
    {
        // Asked for during the save, it would lack what came last; the thread has been woken once more then.
        var backsUp = _backUpWanted;
        if (!Save()) return false;
        if (!backsUp) return true;
        // In this order, or an older copy would pass for the one that was asked for.
        _backUpMade = false;
        _backUpWanted = false;
        lock (_access)
        {
            try
            {
                _installer.BackUp();
                _backUpMade = true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
            {
                Log.Warning($"GameDB - no backup could be made: {e.Message}");
            }
        }
        return true;
    }

    /// <summary>Writes all changed rows in one step. Runs on the saving thread, or on whichever waits for the disk.</summary>
    public bool Save()
    {
        lock (_access)
        {
            if (_file is null || _file.ReadOnly && !MakeOwnFile()) return false;
            var rows = _rows.TakeUnsaved();
            // At the end it looks once more whether the file is still the one that it saved to.
            if (rows.Count == 0 && !_isClosed) return CanSave;
            try
            {
                if (!ExecuteQueryWithLockCheck(_file, rows))
                {
                    Log.Warning("GameDB - another copy was laid over the save; the open game's takes its place again");
                    Put(_installer.Supersede);
                }
                _wasReplaced = false;
                if (!CanSave) _installer.DropLeft();
                ReportSaving(true, "");
                NoteProgress(rows);
                return true;
            }
            catch (Exception e)
            {
                _rows.PutBack(rows);
                if (e is SqliteException { MeansFullDisk: true } && _installer.MakeRoom()) return Save();
                var isBad = e is SqliteException { MeansDamage: true } || !File.Exists(_file.Path);
                if (isBad && !_wasReplaced && !IsShipped && ReplaceFile(e.Message)) return Save();
                LeaveBeside();
                ReportSaving(false, e.Message);
                return false;
            }
        }
    }

    /// <summary>The game may end before the file can be written again, as while another program locks it.</summary>
    private void LeaveBeside()
    {
        if (_isLeft || IsShipped) return;
        // What changes from here on isn't in it.
        _isLeft = true;
        try
        {
            _installer.Leave(Known(_saves + 1));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
        {
            _isLeft = false;
            Log.Warning($"GameDB - what can't be saved can't be kept beside the save, either: {e.Message}");
        }
    }

    /// <summary>A tool works on the shipped file itself.</summary>
    private bool IsShipped => _file?.Path == _packagedFile;

    private StoreContent Known(long saves) => new(null) { Tables = _rows.All(), Saves = saves };

    /// <summary>Makes a new file with everything that the game knows.</summary>
    private void Put(Action<StoreContent> inPlace)
    {
        inPlace(Known(_saves + 1));
        _saves++;
    }

    /// <summary>All rows reach the file or none does. Another program's lock is waited for, for a second; the saving thread tries again later.</summary>
    /// <returns>False when it isn't the file that the last save went to.</returns>
    private bool ExecuteQueryWithLockCheck(StoreFile file, List<(string Table, string Id, StoreRow? Row)> rows)
    {
        using var connection = file.ConnectDB();
        using var transaction = connection.BeginTransaction();
        if (!IsShipped && SaveCount.Read(connection) != _saves) return false;
        if (rows.Count == 0) return true;
        if (!IsShipped) SaveCount.Write(connection, _saves + 1);
        foreach (var changed in rows.GroupBy(static row => row.Table))
        {
            var table = new StoreTable(changed.Key);
            foreach (var (_, id, row) in changed)
            {
                var (statement, count) = table.Write(connection, id, row);
                if (TellsStatements) Log.Info($"GameDB Activated query (affected {count} rows):\n{statement}\n{id}");
            }
        }
        transaction.Commit();
        _saves++;
        return true;
    }

    private void NoteProgress(List<(string Table, string Id, StoreRow? Row)> saved)
    {
        foreach (var (table, id, row) in saved)
        {
            if (table != StoreTable.States || row is not { Data: var text }) continue;
            var progress = StateRecords.Progress(id, text);
            if (progress > _backedUp.GetValueOrDefault(id)) BackUp();
            _backedUp[id] = progress;
        }
    }

    /// <summary>
    /// The file went bad under the running game, which still knows everything and writes it to a new one. Not twice without a good save
    /// in between, or a disk that damages everything would fill up with files kept aside.
    /// </summary>
    private bool ReplaceFile(string damage)
    {
        try
        {
            Put(known => _installer.Replace(damage, known));
            return _wasReplaced = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Error($"GameDB - the database can't be replaced: {e.Message}");
            return false;
        }
    }

    private bool MakeOwnFile()
    {
        try
        {
            if (_installer.MakeOwn(Known(_saves)) is not { } own) return false;
            _file = own;
            // It has everything already, and nothing may change for a long time.
            _installer.DropLeft();
            ReportSaving(true, "");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
        {
            return false;
        }
    }

    private void ReportSaving(bool works, string problem)
    {
        if (works == CanSave) return;
        CanSave = works;
        if (works) Log.Info("GameDB - saving works again");
        else Log.Error($"GameDB - saving fails, the store keeps trying: {problem}");
        MainThread.Post(() => Guard.Raise(CanSaveChanged, works));
    }
}
