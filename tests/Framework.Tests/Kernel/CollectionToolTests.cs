/*
 * Checks the collection helpers: aggregates, copies, shuffling, ordering, dictionaries with
 * defaults, and a cache that evicts. Most expectations concern edge cases where the helpers differ
 * from LINQ or the standard collections. The host is needed for the cache test, which depends on
 * frames passing.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class CollectionToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Nothing_has_a_largest_item_and_a_sum_wraps_around()
    {
        // Called by class name so that LINQ's Max isn't picked, which throws for an empty list of
        // ints. Here an empty list, or one with nothing but NaN, gives the lowest value of the
        // type.
        Assert.Equal((int.MinValue, double.MinValue), (EnumerableExtensions.Max(Array.Empty<int>()), EnumerableExtensions.Max([double.NaN])));
        // With a selector the result is the largest key, the length 7, and not the item that has
        // it.
        Assert.Equal((7, 2.5), (EnumerableExtensions.Max(["1234567", "12"], static s => s.Length), EnumerableExtensions.Max([double.NaN, 2.5, 1])));
        // LINQ's Sum would throw on this overflow.
        Assert.Equal(int.MinValue, EnumerableExtensions.Sum([int.MaxValue, 1]));
        Assert.Equal((-1, 1), (Array.Empty<int>().FirstIndex(static _ => true), new[] { 5, 7, 7 }.FirstIndex(static n => n == 7)));
    }

    [Fact]
    public void Collections_are_copied_and_written()
    {
        Assert.Equal("[1.5,,2] [] null", $"{new object?[] { 1.5, null, "2" }.ArrayString()} {Array.Empty<int>().ArrayString()} {((int[]?)null).ArrayString()}");
        // The null item counts as 0 but still multiplies: 3 * 31 + 0 = 93.
        Assert.Equal(31 * 3.GetHashCode(), new object?[] { 3, null }.CalculateHash());
        Assert.Equal([11, 21], new[] { 11, 12, 21 }.SelectDistinct(static n => n / 10));
        // 11 and 12 share the key 1, and the later one wins. SelectDistinct above keeps the first
        // instead.
        var byTens = new[] { 11, 12, 21 }.ToDefaultingDictionary(static n => n / 10, static n => n, -1);
        Assert.Equal([12, 21, -1], [byTens[1], byTens[2], byTens[3]]);
        Assert.Equal([1], byTens.Minus(new Dictionary<int, string> { [2] = "" }).Keys);
        // The mean is 5 and the squared distances add up to 32; 32 / 8 = 4, whose root is 2.
        // Dividing by the count makes it the deviation of a whole population.
        Assert.Equal((2, 0), (new[] { 2.0, 4, 4, 4, 5, 5, 7, 9 }.StandardDeviation(), Array.Empty<double>().StandardDeviation()));
    }

    [Fact]
    public void Lists_are_shuffled_and_thinned_out_from_the_end()
    {
        // Declared as IList, because on a List the call below would go to its own RemoveAll, which
        // works from the front.
        IList<int> numbers = Enumerable.Range(0, 20).ToList();
        var shuffled = numbers.Shuffle();
        Assert.NotEqual(numbers, shuffled);
        // Holds only if Shuffle returns a copy and leaves the numbers in their old order.
        Assert.Equal(numbers, shuffled.Order());
        var asked = new List<int>();
        numbers.RemoveAll(n =>
        {
            asked.Add(n);
            return n > 0;
        });
        // Going backwards, a removal never shifts the items that are still to be asked about.
        Assert.Equal(Enumerable.Range(0, 20).Reverse(), asked);
        Assert.Equal([0], numbers);
    }

    [Fact]
    public void Equal_items_follow_their_next_key()
    {
        List<(string Name, int Age)> people = [("Bo", 3), ("Al", 3), ("Al", 9), ("Cy", 1)];
        var sorted = new OrderedEnumerable<(string Name, int Age)>(people, static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        var (older, younger) = (OrderedEnumerable.ThenByDescending(sorted, static p => p.Age), sorted.ThenBy(static p => p.Age));
        // Added after the sequences were built, and still expected in both: sorting happens when
        // they are read.
        people.Add(("Al", 5));
        Assert.Equal([9, 5, 3, 3, 1], older.Select(static p => p.Age));
        Assert.Equal([3, 5, 9, 3, 1], younger.Select(static p => p.Age));
    }

    [Fact]
    public void Dictionaries_answer_for_missing_keys()
    {
        var defaulting = new DefaultingDictionary<string, int>(5);
        // Reading a missing key gives the default without storing it.
        Assert.Equal((5, 0), (defaulting["none"], defaulting.Count));
        Assert.Equal((true, false, 1), (defaulting.AddIfMissing("a", 1), defaulting.AddIfMissing("a", 2), defaulting["a"]));

        var (mapper, cached) = (new DictionaryMapper<int, int>(static n => n + 1), new CachedMapper<int, int>(static n => n + 1));
        // Both compute 7 + 1, but only the cached mapper keeps the result. The counts are read
        // after the lookups, since a tuple is evaluated from left to right.
        Assert.Equal((8, 8, 0, 1), (mapper[7], cached[7], mapper.Count, cached.Count));
        Assert.Null(new DictionaryMapper<int, string>(null)[1]);

        var index = new Index<string, int>();
        // Asking for a missing key creates its collection and keeps it, so the second Add reaches
        // the same one.
        index["a"]!.Add(1);
        index["a"]!.Add(2);
        Assert.Equal([1, 2], index["a"]!);

        var (pair, twin) = (new StringPair("a", "b"), new StringPair("a", "b"));
        Assert.Equal((true, false), (pair.GetHashCode() == twin.GetHashCode(), pair.Equals(twin)));
    }

    [Fact]
    public void A_full_cache_lets_go_what_is_seldom_asked_for()
    {
        var gone = new List<string>();
        var cache = new MapCache<int, string>(static n => $"{n}", gone.Add, maxSize: 2);
        cache.Add(1);
        cache.Get(2);
        cache.Get(3);
        // Three entries exceed the size of 2, yet nothing goes within the frame that made them.
        Assert.Empty(gone);
        _host.Frames(1);
        cache.Get(2);
        cache.Get(1, retain: true);
        cache.Get(3, retain: true);
        cache.Add(4);
        // 1 and 3 are retained and 4 is new, which leaves 2 to go.
        Assert.Equal(["2"], gone);
        _host.Frames(1);
        cache.Release(3);
        cache.Get(4, retain: true);
        // Releases by value, where the line for 3 releases by key. Both are free now, and 4 is
        // retained.
        cache.Release(cache.Get(1, retain: false));
        cache.Get(1, retain: false);
        cache.Add(5);
        // Of the two free entries 3 goes, because 1 has been asked for more often.
        Assert.Equal(["2", "3"], gone);
        Assert.True(cache.TryGetValue(1, out _));
    }
}
