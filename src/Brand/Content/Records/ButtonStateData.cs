/*
 * Remembers ids in a set held only in memory, shared through one instance that is made on first
 * use.
 */
using Engine;

namespace Lumora.Content;

/// <summary>What was opened on buttons in this run.</summary>
public sealed class ButtonStateData
{
    private static ButtonStateData? _instance;

    private readonly HashSet<string> _released = [];

    /// <summary>
    /// After a host reset the next use of Instance starts with an empty set.
    /// </summary>
    static ButtonStateData() => Host.OnReset(static () => _instance = null);

    private ButtonStateData() { }

    public static ButtonStateData Instance => _instance ??= new ButtonStateData();

    public void AddRelease(string id) => _released.Add(id);

    public bool IsReleased(string id) => _released.Contains(id);

    public void RemoveRelease(string id) => _released.Remove(id);

    public void Clear() => _released.Clear();
}
