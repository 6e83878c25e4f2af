using System.Collections;

namespace Engine;

/// <summary>
/// Steps the routines of all components in the order in which they were started. A routine may yield: nothing (next frame),
/// <see cref="EndOfFrame"/>, <see cref="WaitSeconds"/>, <see cref="WaitRealSeconds"/>, another routine or its handle, an <see cref="IPolled"/>.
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
        if (handle is not null) handle.IsEnded = true;
    }

    public static void Stop(Component owner, string name)
    {
        foreach (var handle in Running)
            if (handle.Owner == owner && handle.Name == name) handle.IsEnded = true;
    }

    public static void StopAll(Component owner)
    {
        foreach (var handle in Running)
            if (handle.Owner == owner) handle.IsEnded = true;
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
        try
        {
            while (handle.Steps.Count > 0)
            {
                var steps = handle.Steps.Peek();
                if (!steps.MoveNext())
                {
                    if (handle.Steps.Peek() == steps) handle.Steps.Pop();
                    continue;
                }
                if (handle.IsEnded) return;
                if (steps.Current is IEnumerator nested)
                {
                    handle.Steps.Push(nested);
                    continue;
                }
                Await(handle, steps.Current);
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, handle.Owner);
        }
        End(handle);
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
