/*
 * Covers small helpers that don't depend on one another: short number formats, cutting and
 * encoding texts, telling numbers from other values, finding classes by name and weak events. Most
 * tests compare one call with a fixed result. Only the weak event needs more care, because its
 * outcome depends on what the garbage collector may remove.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class SmallToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Below ten of a unit three decimals are written, above it one. The unit is chosen before
    /// rounding: 999999 is still under a million, so 999.999 thousand becomes "1000.0K". Whole and
    /// floating numbers must give the same text.
    /// </summary>
    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(999, "999")]
    [InlineData(1000, "1.000K")]
    [InlineData(12345, "12.3K")]
    [InlineData(999999, "1000.0K")]
    [InlineData(1000000, "1.000M")]
    [InlineData(10000000, "10.0M")]
    [InlineData(2000000000, "2.000G")]
    public void Counts_are_written_short(int count, string expected) => Assert.Equal((expected, expected), (count.KiloFormat(), (count + 0f).KiloFormat()));

    [Fact]
    public void Texts_are_cut_and_coded()
    {
        // A text that fits the length is returned as it is; a longer one is cut and marked.
        // ToTitle also lowers the capitals inside a word.
        Assert.Equal(("wedding", "wedd... TRUNCATED", "Two Brides"), ("wedding".SSubstring(7), "wedding".SSubstring(4), "two BRIDES".ToTitle()));
        // Without an encoding the text is written as ASCII, which has no "ä" and puts a question
        // mark there. In UTF-8 the same letter takes two bytes, three with the "a".
        Assert.Equal("?a", Encoding.ASCII.GetString("äa".ToByteArray()));
        Assert.Equal(3, "äa".ToByteArray(Encoding.UTF8).Length);
    }

    [Fact]
    public void Numbers_are_told_from_other_values()
    {
        // A nullable int with a value is boxed as a plain int, so it counts as a number.
        // Characters and native integers below don't.
        Assert.All(new object[] { (byte)1, 1ul, 1.0, 1m, (int?)1 }, static value => Assert.True(value.IsNumber()));
        Assert.All(new object?[] { null, true, 'a', "1", (nint)1 }, static value => Assert.False(value.IsNumber()));
    }

    [Fact]
    public void Classes_are_found_by_their_names()
    {
        Assert.Equal([typeof(SmallToolTests)], ReflectionUtils.FindTypes(nameof(SmallToolTests), typeof(IDisposable)));
        // A class doesn't count as a subtype of itself, so the search finds nothing.
        Assert.Empty(ReflectionUtils.FindTypes(nameof(SmallToolTests), typeof(SmallToolTests)));
        Assert.IsType<GameApplication>(ReflectionUtils.Create(nameof(GameApplication)));
        Assert.Null(ReflectionUtils.Create("NoSuchClass"));
    }

    [Fact]
    public void A_weak_event_calls_who_is_still_there()
    {
        var (calls, listener) = (new WeakDelegateEvent<Action<string>>(), new Listener());
        calls.Add(listener.Hear);
        // Added in a method of its own, so that nothing in this one refers to the second listener
        // when the collector runs.
        AddForgotten(calls);
        GC.Collect();
        calls.Invoke("one");
        Assert.Equal(["one"], listener.Heard);
        Assert.Equal(0, Listener.Forgotten);
        // This makes a new delegate object, so removal has to compare target and method rather
        // than the reference.
        calls.Remove(listener.Hear);
        calls.Invoke("two");
        Assert.Single(listener.Heard);
    }

    /// <summary>
    /// If this were inlined, the new listener could stay reachable from the calling test and
    /// survive the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void AddForgotten(WeakDelegateEvent<Action<string>> calls) => calls.Add(new Listener().Forget);

    private sealed class Listener
    {
        public static int Forgotten { get; private set; }

        public List<string> Heard { get; } = [];

        public void Hear(string text) => Heard.Add(text);

        /// <summary>
        /// Adds at least 1 even with an empty list, so a single call to the forgotten listener
        /// would show.
        /// </summary>
        public void Forget(string text) => Forgotten += Heard.Count + 1;
    }
}
