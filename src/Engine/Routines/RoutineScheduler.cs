using System.Collections;

namespace Engine;

/// <summary>
/// Steps the routines of all components in the order in which they were started. A routine may yield: nothing (next frame),
/// <see cref="EndOfFrame"/>, <see cref="WaitSeconds"/>, <see cref="WaitRealSeconds"/>, another routine or its handle, an <see cref="IPolled"/>.
/// However a routine ends, its <c>finally</c> and <c>using</c> parts run, those of the innermost nested one first.
/// </summary>
internal static class RoutineScheduler
{
    private static readonly List<RoutineHandle> Running = [];

    public static RoutineHandle Start(Component owner, IEnumerator steps, string? name)
    {
        var handle = new RoutineHandle(owner, steps, name);
        if (!Alive(owner) || !owner.Object.IsLive || !owner.Object.ActiveInHierarchy)
        {
            Log.Error($"{owner} is not active and can't start the routine {name ?? steps.GetType().Name}");
            handle.IsEnded = true;
            return handle;
        }
        Running.Add(handle);
        Step(handle);
        return handle;
    }

    public static void Stop(RoutineHandle? handle)
    {
        if (handle is null || handle.IsEnded) return;
        handle.IsEnded = true;
        // One that stops itself can be unwound only after its step.
        if (!handle.IsStepping) Unwind(handle);
    }

    public static void Stop(Component owner, string name)
    {
        // What is unwound may start others.
        for (var i = Running.Count - 1; i >= 0; i--)
            if (Running[i].Owner == owner && Running[i].Name == name) Stop(Running[i]);
    }

    public static void StopAll(Component owner)
    {
        for (var i = Running.Count - 1; i >= 0; i--)
            if (Running[i].Owner == owner) Stop(Running[i]);
    }

    private static void Unwind(RoutineHandle handle)
    {
        while (handle.Steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, handle.Owner);
            }
        }
    }

    public static void RunDue()
    {
        for (var i = 0; i < Running.Count; i++)
        {
            var handle = Running[i];
            if (!handle.IsEnded && handle.SteppedAt < Time.FrameCount && IsDue(handle)) Step(handle);
        }
        Running.RemoveAll(static h => h.IsEnded);
    }

    public static void RunEndOfFrame()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i] is { IsEnded: false, Wait: EndOfFrame } handle) Step(handle);
    }

    private static bool IsDue(RoutineHandle handle) => handle.Wait switch
    {
        null => true,
        EndOfFrame => false,
        WaitSeconds => Time.Now >= handle.DueAt,
        WaitRealSeconds => Time.RealNow >= handle.DueAt,
        RoutineHandle other => other.IsEnded,
        IPolled polled => polled.IsDone,
        _ => true,
    };

    private static void Step(RoutineHandle handle)
    {
        handle.SteppedAt = Time.FrameCount;
        handle.Wait = null;
        handle.IsStepping = true;
        var waits = false;
        try
        {
            waits = Advance(handle);
        }
        catch (Exception e)
        {
            Log.Exception(e, handle.Owner);
            handle.Owner.HasFailed = true;
        }
        handle.IsStepping = false;
        if (handle.IsEnded || !waits) Unwind(handle);
        if (!handle.IsEnded && !waits) End(handle);
    }

    /// <summary>False when the routine has come to its end.</summary>
    private static bool Advance(RoutineHandle handle)
    {
        while (!handle.IsEnded && handle.Steps.TryPeek(out var steps))
        {
            if (!steps.MoveNext()) handle.Steps.Pop();
            else if (steps.Current is IEnumerator nested) handle.Steps.Push(nested);
            else
            {
                Await(handle, steps.Current);
                return true;
            }
        }
        return false;
    }

    private static void Await(RoutineHandle handle, object? wait)
    {
        handle.Wait = wait;
        if (wait is WaitSeconds game) handle.DueAt = Time.Now + game.Seconds;
        else if (wait is WaitRealSeconds real) handle.DueAt = Time.RealNow + real.Seconds;
        else if (wait is RoutineHandle { IsEnded: false } other) (other.Waiting ??= []).Add(handle);
    }

    /// <summary>Who waits for a routine goes on in the step in which it ends.</summary>
    private static void End(RoutineHandle handle)
    {
        handle.IsEnded = true;
        if (handle.Waiting is null) return;
        foreach (var waiting in handle.Waiting)
            if (!waiting.IsEnded && waiting.Wait == handle) Step(waiting);
    }

    public static void Reset() => Running.Clear();
}
