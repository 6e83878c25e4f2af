using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Changes stored records, of one model or several, so that the game and its store never differ: what an action changes counts at once
/// and is stored with everything else that changed in the same frame, or, when it fails, none of it ever happened.
/// </summary>
public sealed class RecordChanges
{
    private readonly List<IStoredRecord> _records = [];
    private readonly List<IStoredRecord> _changed = [];
    private readonly Action _storeNow, _storeChanged;
    private bool _isBusy;
    private bool _hasFailed;

    [Inject] public IGameDB _gameDB = null!;

    public RecordChanges() => (_storeNow, _storeChanged) = (Store, StoreChanged);

    /// <summary>
    /// Records were filled with what the store has, since a change failed. Their objects are the same as before; whoever keeps links
    /// between records renews them.
    /// </summary>
    public event Action? Undone;

    [PostConstruct]
    public void Init() => _gameDB.StatesWanted += _storeNow;

    /// <summary>
    /// Runs the action, which changes records in place and saves their models. When it fails, all records get their stored content back
    /// and the caller hears of the failure. Inside another change it becomes a part of that one, also of its failure. Change what is there
    /// and don't replace it: an object that was thrown away comes back as a new one that nobody else holds.
    /// </summary>
    public void Change(Action action)
    {
        if (_isBusy)
        {
            try
            {
                action();
            }
            catch
            {
                _hasFailed = true;
                throw;
            }
            return;
        }
        // What changed before is out of danger then.
        Store();
        (_isBusy, _hasFailed) = (true, false);
        try
        {
            action();
            if (_hasFailed) throw new InvalidOperationException("A part of this change failed.");
        }
        catch
        {
            Undo();
            throw;
        }
        finally
        {
            _isBusy = false;
        }
        if (!Host.IsRunning) Store();
    }

    /// <summary>Hands what changed to the store in one step. Happens by itself after each frame and before the store is asked for states.</summary>
    public void Store()
    {
        if (_isBusy || _changed.Count == 0) return;
        _isBusy = true;
        try
        {
            _gameDB.SaveTogether(_storeChanged);
            _changed.Clear();
        }
        catch (Exception e)
        {
            Log.Error($"Records can't be stored and are as before: {e}");
            Undo();
        }
        finally
        {
            _isBusy = false;
        }
    }

    internal void Add(IStoredRecord record) => _records.Add(record);

    internal void NoteChange(IStoredRecord record)
    {
        if (_changed.Contains(record)) return;
        _changed.Add(record);
        // Posted work runs before anything else of the next frame; while the game ends there is none.
        if (!Host.IsRunning) Store();
        else if (_changed.Count == 1) MainThread.Post(_storeNow);
    }

    private void StoreChanged()
    {
        foreach (var record in _changed) record.Store();
    }

    private void Undo()
    {
        _changed.Clear();
        foreach (var record in _records) Guard.Call(record, static r => r.Reload());
        Guard.Raise(Undone);
    }
}
