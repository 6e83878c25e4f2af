namespace Zelvora.Economy;

/// <summary>
/// Knuth's subtractive generator: the same seed gives the same numbers on every device and with every version of the game, which no
/// library's generator promises.
/// </summary>
internal sealed class MatchRandom
{
    private const int Largest = int.MaxValue;
    private const int Length = 55;

    /// <summary>How far the second index runs ahead of the first.</summary>
    private const int Lead = 21;

    /// <summary>Filled from 1, as the method is written down everywhere.</summary>
    private readonly int[] _table = new int[Length + 1];
    private int _first;
    private int _second = Lead;

    public MatchRandom(int seed)
    {
        var last = 161803398 - (int)Math.Min(Math.Abs((long)seed), Largest);
        _table[Length] = last;
        var next = 1;
        for (var i = 1; i < Length; i++)
        {
            var place = Lead * i % Length;
            _table[place] = next;
            next = Wrap(last - next);
            last = _table[place];
        }
        for (var round = 0; round < 4; round++)
            for (var i = 1; i <= Length; i++) _table[i] = Wrap(_table[i] - _table[1 + (i + 30) % Length]);
    }

    /// <summary>From 0 up to, but without, 1.</summary>
    public double Next()
    {
        _first = _first % Length + 1;
        _second = _second % Length + 1;
        var value = _table[_first] - _table[_second];
        if (value == Largest) value--;
        _table[_first] = value = Wrap(value);
        return value * (1.0 / Largest);
    }

    private static int Wrap(int value) => value < 0 ? value + Largest : value;
}
