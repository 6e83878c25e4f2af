using System.Collections;

namespace Engine;

/// <summary>A routine and, above it, the nested ones that it waits for. Whoever steps it decides when.</summary>
/// <param name="first">Not started yet.</param>
/// <param name="owner">Whose it is, for the log.</param>
public sealed class RoutineSteps(IEnumerator first, object owner)
{
    private readonly Stack<IEnumerator> _routines = new([first]);
    private double _dueAt;
    private bool _isStepping, _isStopped;

    /// <summary>What the last step ended with; none for the next frame.</summary>
    public object? Wait { get; private set; }

    /// <summary>Whether that is over. The end of a frame is for whoever steps to know.</summary>
    public bool IsDue => Wait switch
    {
        EndOfFrame => false,
        WaitSeconds => Time.Now >= _dueAt,
        WaitRealSeconds => Time.RealPassed >= _dueAt,
        RoutineHandle other => other.IsEnded,
        IPolled polled => polled.IsDone,
        _ => true,
    };

    /// <summary>Runs up to the next wait. An error reaches the caller when everything is unwound.</summary>
    /// <returns>False when the routine has come to its end.</returns>
    public bool Advance()
    {
        (Wait, _isStepping) = (null, true);
        var waits = false;
        try
        {
            while (!waits && !_isStopped && _routines.TryPeek(out var steps))
            {
                if (!steps.MoveNext()) _routines.Pop();
                else if (steps.Current is IEnumerator nested) _routines.Push(nested);
                else waits = true;
            }
            if (waits) Await(_routines.Peek().Current);
            return waits;
        }
        finally
        {
            _isStepping = false;
            if (!waits || _isStopped) Unwind();
        }
    }

    /// <summary>Ends it where it waits. One that stops itself goes on to the end of its step.</summary>
    public void Stop()
    {
        _isStopped = true;
        if (!_isStepping) Unwind();
    }

    private void Await(object? wait)
    {
        Wait = wait;
        if (wait is WaitSeconds game) _dueAt = Time.Now + game.Seconds;
        else if (wait is WaitRealSeconds real) _dueAt = Time.RealPassed + real.Seconds;
    }

    private void Unwind()
    {
        while (_routines.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, owner);
            }
        }
    }
}
