namespace Zelvora.ZVPlugins;

/// <summary>Who waits for what the device shows. Everybody hears exactly once, also those whom the device refuses.</summary>
internal sealed class PendingAnswer<T>(T refused)
{
    private Action<T>? _waiting;

    /// <param name="show">False when the device refuses.</param>
    public bool Show(Func<bool> show, Action<T> onAnswer)
    {
        var before = _waiting;
        _waiting = onAnswer;
        if (show())
        {
            before?.Invoke(refused);
            return true;
        }
        _waiting = before;
        onAnswer(refused);
        return false;
    }

    public void Answer(T result)
    {
        var waiting = _waiting;
        _waiting = null;
        waiting?.Invoke(result);
    }

    public void Forget() => _waiting = null;
}
