namespace Engine;

/// <summary>A load that takes effect in a later frame, so that a bar can move between several of them; routines can yield it.</summary>
public sealed class ResourceOperation : IPolled
{
    private readonly string _path;
    private readonly Type _type;
    private readonly long _askedAt = Time.FrameCount;
    private object? _result;
    private bool _isDone;

    internal ResourceOperation(string path, Type type) => (_path, _type) = (path, type);

    /// <summary>0 or 1: one file is one step.</summary>
    public float Progress => _isDone ? 1 : 0;

    public bool IsDone
    {
        get
        {
            if (!_isDone && Time.FrameCount > _askedAt) _ = Result;
            return _isDone;
        }
    }

    /// <summary>None when there is no such resource. Asking before the end finishes the load at once.</summary>
    public object? Result
    {
        get
        {
            if (_isDone) return _result;
            _isDone = true;
            return _result = Resources.Load(_path, _type);
        }
    }
}
