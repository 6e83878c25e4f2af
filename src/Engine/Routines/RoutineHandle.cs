using System.Collections;

namespace Engine;

/// <summary>A running routine. Yield it from another routine to wait for its end; stopping counts as ending.</summary>
public sealed class RoutineHandle
{
    internal RoutineHandle(Component owner, IEnumerator steps, string? name)
    {
        Owner = owner;
        Name = name;
        Steps.Push(steps);
    }

    internal Component Owner { get; }
    internal string? Name { get; }

    /// <summary>The routine and, above it, the nested ones it waits for.</summary>
    internal Stack<IEnumerator> Steps { get; } = new();
    internal object? Wait { get; set; }
    internal double DueAt { get; set; }

    /// <summary>The frame of the last step: a wait lasts at least until the next one.</summary>
    internal long SteppedAt { get; set; }
    internal List<RoutineHandle>? Waiting { get; set; }

    /// <summary>Its code runs now, perhaps further down on the stack.</summary>
    internal bool IsStepping { get; set; }

    public bool IsEnded { get; internal set; }
}
