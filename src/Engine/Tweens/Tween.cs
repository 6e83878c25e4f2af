namespace Engine;

/// <summary>A running change over time. Set it up right after making it; it takes its first step in the next frame, or after its delay.</summary>
public sealed class Tween
{
    private static int _lastId;
    private readonly double _seconds;
    private readonly Func<Action<float>> _begin;
    private Action<float>? _apply;
    private Action? _complete;
    private Ease _ease = Ease.Linear;
    private int _legs = 1;
    private double _wait, _elapsed;
    private bool _realTime;

    /// <param name="begin">Reads the start value when the movement begins and gives the function that applies a share of it.</param>
    internal Tween(EngineObject? owner, double seconds, Func<Action<float>> begin)
    {
        Owner = owner;
        _seconds = seconds;
        _begin = begin;
        Id = ++_lastId;
        MadeAt = Time.FrameCount;
    }

    public int Id { get; }

    public bool IsEnded { get; private set; }

    internal EngineObject? Owner { get; }

    internal long MadeAt { get; }

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween After(double delay)
    {
        _wait = delay;
        return this;
    }

    /// <summary>Follows real time, whatever the time scale.</summary>
    public Tween IgnoringTimeScale()
    {
        _realTime = true;
        return this;
    }

    /// <summary>There (1), back (2), there again (3) ...; 0 goes on for ever.</summary>
    public Tween PingPong(int legs = 0)
    {
        _legs = legs;
        return this;
    }

    public Tween OnComplete(Action complete)
    {
        _complete += complete;
        return this;
    }

    /// <summary>Ends it where it stands, without its completion.</summary>
    public void Cancel() => (IsEnded, _complete) = (true, null);

    internal void Advance()
    {
        if (Owner is { IsDestroyed: true }) IsEnded = true;
        if (IsEnded) return;
        double delta = _realTime ? Time.RealDelta : Time.Delta;
        if (_wait > 0)
        {
            _wait -= delta;
            if (_wait > 0) return;
            delta = -_wait;
            _wait = 0;
        }
        _elapsed += delta;
        var legsDone = _seconds <= 0 ? int.MaxValue : (int)Math.Min(_elapsed / _seconds, int.MaxValue - 1);
        if (_legs > 0 && legsDone >= _legs)
        {
            Apply(_legs % 2 == 1 ? 1 : 0);
            IsEnded = true;
            // Its last step may have destroyed its object.
            if (Owner is not { IsDestroyed: true }) Guard.Raise(_complete);
            return;
        }
        var share = _seconds <= 0 ? 1 : (float)(_elapsed / _seconds - legsDone);
        Apply(legsDone % 2 == 0 ? share : 1 - share);
    }

    private void Apply(float share)
    {
        try
        {
            (_apply ??= _begin())(Easing.Of(_ease, share));
        }
        catch (Exception e)
        {
            IsEnded = true;
            Log.Exception(e, Owner);
        }
    }
}
