namespace Lumora.Content;

/// <summary>Draws 0 to <paramref name="count"/> - 1 by chance: none comes again before all others have, and never the same twice in a row.</summary>
public sealed class LumoRandomIdGenerator(int count)
{
    private readonly List<int> _left = [];
    private int _last = -1;

    /// <returns>-1 when there is nothing to draw from.</returns>
    public int RandomId()
    {
        if (count <= 1) return Math.Max(count, 0) - 1;
        if (_left.Count == 0) _left.AddRange(Enumerable.Range(0, count).Where(i => i != _last));
        var index = Random.Shared.Next(_left.Count);
        _last = _left[index];
        _left.RemoveAt(index);
        return _last;
    }
}
