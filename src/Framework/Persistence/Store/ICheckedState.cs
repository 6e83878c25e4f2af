namespace Zelvora.Persistence;

/// <summary>A stored record that can say whether it may be true. The store asks at the start, before anything uses the record.</summary>
public interface ICheckedState
{
    /// <summary>
    /// False for values that no game can have saved: they mean damage, and the newest good backup takes the place of the whole save.
    /// Leave alone what might be right, since a false alarm costs progress.
    /// </summary>
    bool IsPossible { get; }

    /// <summary>
    /// Grows as the player gets on, say with each finished day. Whenever it has grown the store keeps a backup, and it never drops the
    /// backup that got furthest.
    /// </summary>
    int Progress => 0;
}
