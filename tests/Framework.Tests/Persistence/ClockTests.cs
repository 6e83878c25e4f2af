/*
 * Tests ServerTime and TickerService against a device clock that the test sets by hand. ServerTime
 * reads _device through a delegate, so a later assignment reaches clocks already made, and
 * HeadlessHost runs the frames that drive the routines. The ticker takes its time from such a
 * clock. Pass moves both sides: the device by the given seconds, the frames by a fixed stretch.
 * xUnit makes a new instance for each case, so each one starts at Noon with a host of its own.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>The clock, the countdowns and the pictures from outside, in an application of their own.</summary>
public sealed class ClockTests : IDisposable
{
    private static readonly DateTime Noon = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);

    private readonly HeadlessHost _host = new();
    private readonly Runner _runner = new SceneObject("Runner").Add<Runner>();
    private readonly TimerLoopCompleteSignal _complete = new();
    private DateTime _device = Noon;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Without_a_server_the_devices_clock_holds_but_never_runs_back()
    {
        var clock = MakeClock();
        Assert.Equal(Noon, clock.GetLocalTime().ToUniversalTime());
        _device = Noon.AddHours(5);
        Assert.Equal(Noon.AddHours(5), clock.GetLocalTime().ToUniversalTime());
        _device = Noon.AddDays(-3);
        _host.Seconds(10);
        // The device went back three days, so the clock goes on from 17:00, the latest time it
        // showed, by the ten seconds of frames.
        Assert.InRange((clock.GetLocalTime().ToUniversalTime() - Noon.AddHours(5)).TotalSeconds, 8, 11);

        clock.Set("2015-01-01T12:00:00Z");
        _device = Noon;
        // Once a time is set, the device's jump of three days forward to Noon no longer moves the
        // clock.
        Assert.Equal("2015-01-01T12:00:00Z", clock.GetAsServerString());
        Assert.Equal("2015-01-02T03:04:05Z", ServerTime.ToServerString(ServerTime.ToLocal("2015-01-02T03:04:05.7Z")));

        // A server's nonsense stops no clock, not even one that an earlier version has kept.
        clock.Set("9999-12-31T23:59:59Z");
        Assert.Equal("2015-01-01T12:00:00Z", clock.GetAsServerString());
        ZVPreferences.SetValue("ServerTime", "9999-12-31T23:59:59Z");
        Assert.Equal(Noon, MakeClock().GetLocalTime().ToUniversalTime());
    }

    [Theory]
    [InlineData(1, 6, false)]
    [InlineData(1, 7, true)]
    [InlineData(0, 23, false)]
    [InlineData(2, 0, true)]
    public void A_game_day_begins_in_the_morning(int days, int hour, bool expected)
    {
        // The new day counts from the stored calendar date, not from the hour: 6:00 on 10 May is
        // still the same day at 23:00, and a new one by 7:00 on 11 May.
        var clock = MakeClock();
        var stored = new DateTime(2015, 5, 10, 6, 0, 0, DateTimeKind.Local);
        clock.Set(ServerTime.ToServerString(stored.Date.AddDays(days).AddHours(hour)));
        Assert.Equal(expected, clock.IsNewDay(ServerTime.ToServerString(stored)));
    }

    [Fact]
    public void A_countdown_loses_the_time_that_passed_and_ends_once()
    {
        var ended = new List<string>();
        _complete.AddListener(ended.Add);
        var ticker = MakeTicker();
        ticker.StartTimer(59.2f, "a", looping: false);
        Assert.Equal("1:00", ticker.TimerCounter("a"));
        for (var i = 0; i < 40; i++) Pass(1.016);
        // 59.2 less 40 times 1.016 leaves 18.56, rounded up to 19. Counting 40 whole seconds would
        // show 0:20, counting the frames' 42 seconds 0:18.
        Assert.Equal("0:19", ticker.TimerCounter("a"));

        // Begun anew, the old one neither counts on nor takes the new one's name away.
        ticker.StartTimer(3, "a", looping: false);
        Pass(1.5);
        Assert.True(ticker.IsTimerRunning("a"));
        _device = Noon;
        Pass(0);
        Assert.Equal("0:02", ticker.TimerCounter("a"));
        Pass(5);
        Assert.Equal("0:00", ticker.TimerCounter("a"));
        Pass(5);
        Assert.Equal(["a"], ended);
        Assert.False(ticker.IsTimerRunning("any"));
        Assert.Equal((" ", "Full", "00:00"), (ticker.TimerCounter("rewardTimer"), ticker.TimerCounter("energyTimer"), ticker.TimerCounter("a")));
        ticker.StartTimer(200_000, "b", looping: true);
        Assert.Equal("2D left", ticker.TimeInDays("b"));
    }

    private void Pass(double seconds)
    {
        _device = _device.AddSeconds(seconds);
        // Frames run for 1.05 seconds whatever was passed, so even Pass(0) lets the routines go
        // on.
        _host.Seconds(1.05);
    }

    private ServerTime MakeClock()
    {
        var clock = new ServerTime { routineRunner = _runner, gamePausedSignal = new(), gameQuitSignal = new(), DeviceClock = () => _device };
        clock.Init();
        return clock;
    }

    private TickerService MakeTicker() =>
        new() { serverTime = MakeClock(), networkCheck = new NetworkCheck(), routineRunner = _runner, onTimerLoopCompleteSignal = _complete };

    private sealed class Runner : Component, IRoutineRunner
    {
        /// <summary>
        /// Explicit, so the call inside reaches the component's own StartRoutine and not this
        /// method again.
        /// </summary>
        RoutineHandle IRoutineRunner.StartRoutine(IEnumerator routine) => StartRoutine(routine);
    }
}
