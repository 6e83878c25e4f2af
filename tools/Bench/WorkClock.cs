using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>Milliseconds that this thread has worked, so that a busy machine doesn't count; where the system doesn't tell, those that passed.</summary>
internal static class WorkClock
{
    private const int OfThread = 3;

    public static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux() || GetTime(OfThread, out var time) != 0) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out UnixTime time);

    private record struct UnixTime(long Seconds, long Nanoseconds);
}
