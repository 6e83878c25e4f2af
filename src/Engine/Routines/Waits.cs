namespace Engine;

/// <summary>Goes on after this frame's picture is drawn.</summary>
public sealed class EndOfFrame
{
    public static readonly EndOfFrame Wait = new();

    private EndOfFrame() { }
}

/// <summary>Seconds of game time; 0 still costs a frame. May be kept and yielded again.</summary>
public sealed record WaitSeconds(double Seconds);

/// <summary>Seconds of real time, whatever the time scale.</summary>
public sealed record WaitRealSeconds(double Seconds);

/// <summary>Anything that routines can wait for by asking once a frame.</summary>
public interface IPolled
{
    bool IsDone { get; }
}

public sealed class WaitUntil(Func<bool> test) : IPolled
{
    public bool IsDone => test();
}
