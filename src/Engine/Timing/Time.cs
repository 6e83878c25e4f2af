namespace Engine;

/// <summary>
/// The two clocks, never to be mixed: game time follows <see cref="Scale"/> and stands still within a frame; real time does neither.
/// All in seconds.
/// </summary>
public static class Time
{
    private static Func<double> _realClock = static () => 0;
    private static double _start;
    private static double _physicsDebt;

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Game time of this frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real time since the start, read anew at each call.</summary>
    public static double RealNow => _realClock() - _start;

    /// <summary>Real time of this frame, limited like game time after a long pause.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Real time as the frames have counted it: without what a closed lid or a slow load took from them.</summary>
    internal static double RealPassed { get; private set; }

    public static double SceneStart { get; internal set; }

    public static float Scale { get; set; } = 1;

    public static float FixedStep { get; set; } = 0.02f;

    public static long FrameCount { get; private set; }

    /// <summary>What the window host should aim at.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    internal static void Reset(Func<double> realClock)
    {
        _realClock = realClock;
        _start = realClock();
        (Now, Delta, RealDelta, Scale, FrameCount, _physicsDebt, SceneStart) = (0, 0, 0, 1, 0, 0, 0);
        (FixedStep, TargetFrameRate, RealPassed) = (0.02f, 60, 0);
    }

    internal static void BeginFrame(double realDelta)
    {
        FrameCount++;
        RealDelta = (float)realDelta;
        RealPassed += realDelta;
        Delta = (float)(realDelta * Scale);
        Now += realDelta * Scale;
        _physicsDebt += Delta;
    }

    internal static bool TakePhysicsStep()
    {
        if (_physicsDebt < FixedStep) return false;
        _physicsDebt -= FixedStep;
        return true;
    }
}
