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
        handle.Steps.Stop();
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
            if (Running[i] is { IsEnded: false, Steps.Wait: EndOfFrame } handle) Step(handle);
    }

    /// <summary>A test that a routine waits for fails like one of its steps.</summary>
    private static bool IsDue(RoutineHandle handle)
    {
        try
        {
            return handle.Steps.IsDue;
        }
        catch (Exception e)
        {
            NoteFailure(handle, e);
            handle.Steps.Stop();
            End(handle);
            return false;
        }
    }

    private static void Step(RoutineHandle handle)
    {
        handle.SteppedAt = Time.FrameCount;
        var waits = false;
        try
        {
            waits = handle.Steps.Advance();
        }
        catch (Exception e)
        {
            NoteFailure(handle, e);
        }
        if (handle.IsEnded) return;
        if (!waits) End(handle);
        else if (handle.Steps.Wait is RoutineHandle { IsEnded: false } other) (other.Waiting ??= []).Add(handle);
    }

    private static void NoteFailure(RoutineHandle handle, Exception error)
    {
        Log.Exception(error, handle.Owner);
        handle.Owner.HasFailed = true;
    }

    /// <summary>Who waits for a routine goes on in the step in which it ends.</summary>
    private static void End(RoutineHandle handle)
    {
        handle.IsEnded = true;
        if (handle.Waiting is null) return;
        foreach (var waiting in handle.Waiting)
            if (!waiting.IsEnded && waiting.Steps.Wait == handle) Step(waiting);
    }

    public static void Reset() => Running.Clear();
}
