using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>What a run left beside a save that another program had locked, and how the next one takes it over.</summary>
internal sealed partial class StoreInstaller
{
    private StoreFile _left;

    /// <summary>While the save can't be written, what the game knows lies beside it, in case the game ends before it can.</summary>
    public void Leave(StoreContent known)
    {
        WriteBeside(known);
        StoreSteps.Move(_beside.Path, _left.Path);
    }

    /// <summary>The save has it all again.</summary>
    public void DropLeft() => SafeFile.Discard(_left.Path);

    /// <summary>Another program locked the save until the last run had ended, and what the player did meanwhile lies beside it.</summary>
    private StoreContent? TakeOver(StoreContent? live, bool hasWaited)
    {
        if (ReadLeft(hasWaited) is not { } left) return live;
        if (!IsLater(left, live))
        {
            StoreSteps.Delete(_left.Path);
            return live;
        }
        Log.Warning("GameDB - the last run couldn't write to the save; what it left beside it takes its place");
        if (live is { Damage: { } damage }) SetAside(damage);
        else if (live is not null) KeepOlder(hasWaited);
        PutInPlace(_left);
        return _live.Read();
    }

    /// <returns>None when nothing was left, or waiting for it has not helped.</returns>
    private StoreContent? ReadLeft(bool hasWaited)
    {
        try
        {
            return _left.Exists ? _left.Read() : null;
        }
        catch (StoreOutOfReachException) when (hasWaited)
        {
            return null;
        }
    }

    private static bool IsLater(StoreContent left, StoreContent? live) =>
        left is { Damage: null, IsNewer: false } && left.Saves > (live?.Saves ?? 0) && StateRecords.FindFault(left) is null;

    /// <summary>As a backup, or, where there is no room for another copy, as the file that it is.</summary>
    private void KeepOlder(bool hasWaited)
    {
        try
        {
            _backups.Add(_live);
        }
        catch (SqliteException e) when (hasWaited || e.MeansFullDisk)
        {
            SetAside($"it is older than what was left, and no backup could be made: {e.Message}");
        }
    }
}
