namespace Zelvora.Persistence;

/// <summary>
/// The database as the game sees it: all rows in memory, and which of them the file doesn't have yet. The game reads and changes rows
/// without waiting for the disk; the saving thread takes the changes from here.
/// </summary>
internal sealed class StoreRows
{
    private readonly Lock _gate = new();
    private readonly Dictionary<string, OrderedDictionary<string, StoreRow>> _tables = [];
    private readonly HashSet<(string Table, string Id)> _unsaved = [];

    /// <summary>Undoes the changes of <see cref="ChangeTogether"/>, the newest last; none outside it.</summary>
    private Stack<(string Table, string Id, StoreRow? Before)>? _together;

    public void Fill(StoreContent content)
    {
        lock (_gate)
        {
            _tables.Clear();
            _unsaved.Clear();
            foreach (var (table, rows) in content.Tables) _tables[table] = new OrderedDictionary<string, StoreRow>(rows);
        }
    }

    public bool Has(string table)
    {
        lock (_gate) return _tables.ContainsKey(table);
    }

    public List<string> FindTables(string ending)
    {
        lock (_gate) return [.. _tables.Keys.Where(name => name.EndsWith(ending, StringComparison.Ordinal))];
    }

    public StoreRow? Find(string table, string id)
    {
        lock (_gate) return _tables.TryGetValue(table, out var rows) && rows.TryGetValue(id, out var row) ? row : null;
    }

    /// <summary>In the order in which they came into the table.</summary>
    public List<KeyValuePair<string, StoreRow>> All(string table)
    {
        lock (_gate) return _tables.TryGetValue(table, out var rows) ? [.. rows] : [];
    }

    /// <param name="table">Must exist.</param>
    /// <param name="id">Of the row.</param>
    /// <param name="row">None deletes it.</param>
    /// <returns>False when there is no such table, or nothing to delete.</returns>
    public bool Change(string table, string id, StoreRow? row)
    {
        lock (_gate)
        {
            if (!_tables.TryGetValue(table, out var rows)) return false;
            StoreRow? before = rows.TryGetValue(id, out var known) ? known : null;
            if (row is null && before is null) return false;
            _together?.Push((table, id, before));
            Put(table, id, row);
            return true;
        }
    }

    /// <summary>The rows that had the first status.</summary>
    public List<KeyValuePair<string, StoreRow>> ChangeSync(string table, SyncStatus from, SyncStatus to)
    {
        lock (_gate)
        {
            var found = All(table).FindAll(row => row.Value.Sync == from);
            foreach (var (id, row) in found) Change(table, id, row with { Sync = to });
            return found;
        }
    }

    /// <summary>The saving thread gets the changes that the action makes in one step, or none of them when it fails.</summary>
    public void ChangeTogether(Action action)
    {
        if (_together is not null)
        {
            action();
            return;
        }
        lock (_gate) _together = [];
        var succeeded = false;
        try
        {
            action();
            succeeded = true;
        }
        finally
        {
            lock (_gate)
            {
                while (!succeeded && _together.TryPop(out var change)) Put(change.Table, change.Id, change.Before);
                _together = null;
            }
        }
    }

    /// <summary>A row without content was deleted.</summary>
    public List<(string Table, string Id, StoreRow? Row)> TakeUnsaved()
    {
        lock (_gate)
        {
            if (_together is not null || _unsaved.Count == 0) return [];
            var rows = _unsaved.Select(key => (key.Table, key.Id, Find(key.Table, key.Id))).ToList();
            _unsaved.Clear();
            return rows;
        }
    }

    /// <summary>After a save that failed; a row changed since then goes out with its newest content.</summary>
    public void PutBack(IEnumerable<(string Table, string Id, StoreRow? Row)> rows)
    {
        lock (_gate) _unsaved.UnionWith(rows.Select(row => (row.Table, row.Id)));
    }

    /// <summary>All rows as they are now, without what is only half changed.</summary>
    public Dictionary<string, List<KeyValuePair<string, StoreRow>>> All()
    {
        lock (_gate)
        {
            var tables = _tables.ToDictionary(static table => table.Key, static table => new OrderedDictionary<string, StoreRow>(table.Value));
            foreach (var (table, id, before) in _together ?? []) Put(tables[table], id, before);
            return tables.ToDictionary(static table => table.Key, static table => table.Value.ToList());
        }
    }

    private void Put(string table, string id, StoreRow? row)
    {
        Put(_tables[table], id, row);
        _unsaved.Add((table, id));
    }

    private static void Put(OrderedDictionary<string, StoreRow> rows, string id, StoreRow? row)
    {
        if (row is { } content) rows[id] = content;
        else rows.Remove(id);
    }
}
