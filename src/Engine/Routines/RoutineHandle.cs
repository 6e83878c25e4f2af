using System.Collections;

namespace Engine;

/// <summary>A running routine. Yield it from another routine to wait for its end; stopping counts as ending.</summary>
public sealed class RoutineHandle
{
    internal RoutineHandle(Component owner, IEnumerator steps, string? name)
    {
        Owner = owner;
        Name = name;
        Steps = new RoutineSteps(steps, owner);
    }

    internal Component Owner { get; }
    internal string? Name { get; }

    internal RoutineSteps Steps { get; }

    /// <summary>The frame of the last step: a wait lasts at least until the next one.</summary>
    internal long SteppedAt { get; set; }

    /// <summary>Other routines that go on when this one ends.</summary>
    internal List<RoutineHandle>? Waiting { get; set; }

    public bool IsEnded { get; internal set; }
}
