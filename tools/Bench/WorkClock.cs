using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>Milliseconds of work, so that a busy machine doesn't count; where the system doesn't tell, those that passed.</summary>
internal static class WorkClock
{
    private const int OfProcess = 2, OfThread = 3;

    /// <summary>Of this thread.</summary>
    public static double Now => Read(OfThread);

    /// <summary>Of all threads together, those that paint where no graphics processor does among them.</summary>
    public static double OfAll => Read(OfProcess);

    private static double Read(int clock)
    {
        if (!OperatingSystem.IsLinux() || GetTime(clock, out var time) != 0) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out UnixTime time);

    private record struct UnixTime(long Seconds, long Nanoseconds);
}
