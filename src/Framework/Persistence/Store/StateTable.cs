namespace Zelvora.Persistence;

/// <summary>
/// The table "state" as the game sees it: all rows in memory, and which of them the file doesn't have yet. The game changes rows
/// without waiting for the disk; the saving thread takes them from here.
/// </summary>
internal sealed class StateTable
{
    private readonly Lock _gate = new();
    private readonly Dictionary<string, StateRow> _rows = [];
    private readonly HashSet<string> _unsaved = [];
    private Dictionary<string, StateRow>? _together;

    public void Fill(IEnumerable<KeyValuePair<string, StateRow>> rows)
    {
        lock (_gate)
        {
            _rows.Clear();
            _unsaved.Clear();
            foreach (var (id, row) in rows) _rows[id] = row;
        }
    }

    public string? Find(string id)
    {
        lock (_gate)
        {
            if (_together is not null && _together.TryGetValue(id, out var changed)) return changed.Data;
            return _rows.TryGetValue(id, out var row) ? row.Data : null;
        }
    }

    public bool IsUnsent(string id)
    {
        lock (_gate) return _rows.TryGetValue(id, out var row) && row.Sync != SyncStatus.Updated;
    }

    /// <summary>False when there is no such row.</summary>
    public bool Set(string id, StateRow row)
    {
        lock (_gate)
        {
            if (!_rows.ContainsKey(id)) return false;
            if (_together is not null) _together[id] = row;
            else Change(id, row);
            return true;
        }
    }

    public bool Add(string id, StateRow row)
    {
        lock (_gate)
        {
            if (_rows.ContainsKey(id)) return false;
            Change(id, row);
            return true;
        }
    }

    /// <summary>The changes that the action makes become visible to the saving thread in one step, or not at all when it fails.</summary>
    public void ChangeTogether(Action action)
    {
        if (_together is not null)
        {
            action();
            return;
        }
        _together = [];
        try
        {
            action();
            lock (_gate)
                foreach (var (id, row) in _together) Change(id, row);
        }
        finally
        {
            _together = null;
        }
    }

    /// <summary>The rows that had the first status.</summary>
    public List<KeyValuePair<string, StateRow>> ChangeSync(SyncStatus from, SyncStatus to)
    {
        lock (_gate)
        {
            var found = _rows.Where(row => row.Value.Sync == from).ToList();
            foreach (var (id, row) in found) Change(id, row with { Sync = to });
            return found;
        }
    }

    public List<KeyValuePair<string, StateRow>> TakeUnsaved()
    {
        lock (_gate)
        {
            var rows = _unsaved.Select(id => KeyValuePair.Create(id, _rows[id])).ToList();
            _unsaved.Clear();
            return rows;
        }
    }

    /// <summary>After a save that failed; a row changed since then goes out with its newest content.</summary>
    public void PutBack(IEnumerable<KeyValuePair<string, StateRow>> rows)
    {
        lock (_gate) _unsaved.UnionWith(rows.Select(row => row.Key));
    }

    /// <summary>For a file that had to be replaced.</summary>
    public void PutBackAll()
    {
        lock (_gate) _unsaved.UnionWith(_rows.Keys);
    }

    private void Change(string id, StateRow row)
    {
        _rows[id] = row;
        _unsaved.Add(id);
    }
}
