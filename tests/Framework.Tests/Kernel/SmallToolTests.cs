/*
 * Checks small helpers that mostly stand alone: stored player number, short counts, text, angles,
 * colours, swipes, type lookup and weak events. Most tests call a helper directly and compare its
 * result. The swipe test feeds pointer input through the host's platform and runs frames, and the
 * weak event test depends on a garbage collection between adding a listener and invoking.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class SmallToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(null, 0)]
    [InlineData("9000000000", 9000000000)]
    public void A_player_has_a_number(string? stored, long expected)
    {
        // Null leaves the key unset, which must read as 0. The other number doesn't fit an int, so
        // the property has to be a long.
        if (stored is not null) ZVPreferences.SetValue("playerId", stored);
        Assert.Equal(expected, new PlayerInfoService().NumericalPlayerId);
        ZVPreferences.DeleteKey("playerId");
    }

    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(999, "999")]
    [InlineData(1000, "1.000K")]
    [InlineData(12345, "12.3K")]
    [InlineData(12350, "12.4K")]
    [InlineData(999999, "1000.0K")]
    [InlineData(1000000, "1.000M")]
    [InlineData(10000000, "10.0M")]
    [InlineData(2000000000, "2.000G")]
    public void Counts_are_written_short(int count, string expected)
    {
        // With the decimal sign of the player's language.
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
            // Adding 0f picks the float overload, which must write the same text as the int one.
            Assert.Equal((expected, expected), (count.KiloFormat(), (count + 0f).KiloFormat()));
            CultureInfo.CurrentCulture = new("de-DE");
            Assert.Equal(expected.Replace('.', ','), count.KiloFormat());
        }
        finally
        {
            // The culture belongs to the thread, so it is put back even when an assertion fails.
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void Texts_are_cut_and_coded()
    {
        Assert.Equal(("wedding", "wedd... TRUNCATED", "Two Brides"), ("wedding".SSubstring(7), "wedding".SSubstring(4), "two BRIDES".ToTitle()));
        // The default encoding must give one byte for each of these characters: UTF-8 bytes would
        // read "??a" here.
        Assert.Equal("?a", Encoding.ASCII.GetString("äa".ToByteArray()));
        Assert.Equal(3, "äa".ToByteArray(Encoding.UTF8).Length);
    }

    [Fact]
    public void Numbers_are_told_from_other_values()
    {
        // Boxing an int? that has a value gives a plain int, so it counts as a number. A native
        // integer does not.
        Assert.All(new object[] { (byte)1, 1ul, 1.0, 1m, (int?)1 }, static value => Assert.True(value.IsNumber()));
        Assert.All(new object?[] { null, true, 'a', "1", (nint)1 }, static value => Assert.False(value.IsNumber()));
    }

    /// <summary>
    /// Whole turns are dropped but the sign is kept: 725 - 720 = 5 and -400 + 360 = -40. Exact
    /// multiples end on a full turn, not on 0, so -720 gives -360.
    /// </summary>
    [Theory]
    [InlineData(725, 5)]
    [InlineData(-400, -40)]
    [InlineData(360, 360)]
    [InlineData(-720, -360)]
    public void Turns_stay_within_one_round(float angle, float expected) => Assert.Equal(expected, GeomUtils.ClampDegrees(angle));

    [Fact]
    public void Colours_are_written_and_read()
    {
        // FromArgb takes alpha first while the hex text has it last: 64 is hex 40, hence FF800040.
        var orange = ColorUtils.FromArgb(64, 255, 128, 0);
        Assert.Equal(("FF8000", "FF800040", orange), (orange.ToHex(alpha: false), orange.ToHex(alpha: true), ColorUtils.HexToColor("FF800040")));
        Assert.Equal(1, ColorUtils.HexToColor("FF8000").A);
        // Only the length is wrong in the last two, with seven and three digits; the first has six
        // characters, but one is the hash sign.
        Assert.All(["#FF800", "FF80004", "F80"], static text => Assert.Throws<FormatException>(() => ColorUtils.HexToColor(text)));
        Assert.Equal("00FF80", ColorUtils.Opposite(new Color(1, 0, 0.5f)).ToHex(alpha: false));
        Assert.Equal(("B7B7B7", "2C2C2C"), (ColorUtils.RGB2GRAY(Color.White).ToHex(alpha: false), ColorUtils.RGB2GRAYBlack(Color.Black).ToHex(alpha: false)));
    }

    /// <summary>
    /// Pure red has the hue 360, not 0, and white, which has no hue, gets 0. For 33AA77 green is
    /// largest: 60 * (2 + (119 - 51) / 119) is about 154.29, within the tolerance of 0.05.
    /// </summary>
    [Theory]
    [InlineData("FF0000", 360)]
    [InlineData("00FF00", 120)]
    [InlineData("0000FF", 240)]
    [InlineData("FF00FF", 300)]
    [InlineData("33AA77", 154.3)]
    [InlineData("FFFFFF", 0)]
    public void Colours_have_a_hue_and_come_back_from_it(string hex, double expected)
    {
        ColorUtils.ColorToHSV(ColorUtils.HexToColor(hex), out var hue, out var saturation, out var value);
        Assert.Equal(expected, hue, 0.05);
        Assert.Equal(hex, ColorUtils.ColorFromHSV(hue, saturation, value).ToHex(alpha: false));
    }

    [Fact]
    public void A_press_makes_one_swipe()
    {
        var swipes = 0;
        new SceneObject("Gestures").Add<GestureController>().OnSwipeEvent += () => swipes++;
        _host.Frames(1);
        // Three presses move by 0, 15 and 900 in total. Two swipes are expected: a press that
        // stays put gives none, and a long one still counts once although it moves on for three
        // frames.
        foreach (var way in new[] { 0, 5, 300 })
        {
            _host.Platform.Next.Pointer = default;
            _host.Platform.Next.PointerDown = true;
            _host.Frames(2);
            for (var i = 1; i <= 3; i++)
            {
                _host.Platform.Next.Pointer = new(way * i, 0);
                _host.Frames(1);
            }
            _host.Platform.Next.PointerDown = false;
            _host.Frames(2);
        }
        Assert.Equal(2, swipes);
    }

    [Fact]
    public void Classes_are_found_by_their_names()
    {
        Assert.Equal([typeof(SmallToolTests)], ReflectionUtils.FindTypes(nameof(SmallToolTests), typeof(IDisposable)));
        // A class is not found as a descendant of itself.
        Assert.Empty(ReflectionUtils.FindTypes(nameof(SmallToolTests), typeof(SmallToolTests)));
        Assert.IsType<GameApplication>(ReflectionUtils.Create(nameof(GameApplication)));
        Assert.Null(ReflectionUtils.Create("NoSuchClass"));
    }

    [Fact]
    public void A_weak_event_calls_who_is_still_there()
    {
        var (calls, listener) = (new WeakDelegateEvent<Action<string>>(), new Listener());
        calls.Add(listener.Hear);
        AddForgotten(calls);
        // The collection must come after AddForgotten has returned and before the first Invoke, or
        // the forgotten listener could still be called.
        GC.Collect();
        calls.Invoke("one");
        Assert.Equal(["one"], listener.Heard);
        Assert.Equal(0, Listener.Forgotten);
        calls.Remove(listener.Hear);
        calls.Invoke("two");
        Assert.Single(listener.Heard);
    }

    /// <summary>
    /// Inlined, the new listener might stay reachable from the test's own stack frame and survive
    /// the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void AddForgotten(WeakDelegateEvent<Action<string>> calls) => calls.Add(new Listener().Forget);

    private sealed class Listener
    {
        /// <summary>
        /// Static, because the test keeps no reference to the forgotten instance that it could ask.
        /// </summary>
        public static int Forgotten { get; private set; }

        public List<string> Heard { get; } = [];

        public void Hear(string text) => Heard.Add(text);

        /// <summary>
        /// The 1 makes a call show even when nothing was heard.
        /// </summary>
        public void Forget(string text) => Forgotten += Heard.Count + 1;
    }
}
