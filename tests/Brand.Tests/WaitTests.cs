/*
 * Measures in frames how long each kind of wait holds back its callback, first at normal speed and
 * then with game time stopped. A component's routine runs the wait while the test advances the
 * host frame by frame and counts.
 */
using System.Collections;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class WaitTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private sealed class Waiting : Component;

    /// <summary>How long each wait lasts, in frames; -1 while game time stands still.</summary>
    [Theory]
    [InlineData("time", 1, 30, -1)]
    [InlineData("real time", 1, 30, 30)]
    [InlineData("real time", 0, 0, 0)]
    [InlineData("frames", 3, 3, 3)]
    [InlineData("frames", 0, 0, 0)]
    [InlineData("test", 5, 5, 5)]
    [InlineData("test", 0, 0, 0)]
    [InlineData("yield", 1, 30, 30)]
    public void Waits_last_as_long_as_they_say(string kind, int count, int frames, int framesInPause)
    {
        var owner = new SceneObject("Owner").Add<Waiting>();
        foreach (var (scale, expected) in new[] { (1, frames), (0, framesInPause) })
        {
            Time.Scale = scale;
            var (done, tests) = (false, 0);
            void Done() => done = true;
            // 0.499 stays just short of half a second, so rounding in the summed frame times can't
            // add a frame. WaitForFunc waits while its function returns true: for 5, that is five
            // times.
            IEnumerator wait = kind switch
            {
                "time" => LumoWait.WaitForTime(count * 0.499f, Done),
                "real time" => LumoWait.WaitForRealTime(count * 0.499f, Done),
                "frames" => LumoWait.WaitForFrame(count, Done),
                "test" => LumoWait.WaitForFunc(() => tests++ < count, Done),
                _ => LumoWait.WaitForYield(new QVWait(count * 0.499f), Done),
            };
            // The routine runs to its first pause right here, so waits of zero finish before any
            // frame is counted.
            owner.StartRoutine(wait);
            var passed = 0;
            // Sixty frames stand for a wait that does not end.
            for (; !done && passed < 60; passed++) _host.Frames(1);
            Assert.Equal(expected < 0 ? 60 : expected, passed);
        }
    }
}
