namespace Engine;

/// <summary>Remembers a file or template that takes much memory, and lets it go when nobody has asked for it in a while.</summary>
internal sealed class HeavyResource(object loaded, int round)
{
    private readonly WeakReference _loaded = new(loaded);
    private object? _kept = loaded;
    private int _askedIn = round;

    /// <summary>None when it is gone from memory.</summary>
    public object? Ask(int round)
    {
        _askedIn = round;
        return _kept ??= _loaded.Target;
    }

    public void Release(int unlessAskedIn)
    {
        if (_askedIn != unlessAskedIn) _kept = null;
    }
}
