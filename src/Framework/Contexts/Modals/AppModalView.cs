using Engine;

namespace Zelvora.Contexts;

/// <summary>
/// The state of a modal, on its root object. This one opens and closes at once; <see cref="AnimatorModalView"/> takes its time. It may be
/// opened again after it has closed.
/// </summary>
public class AppModalView : Component
{
    private bool _isInBackground;

    /// <summary>Whoever hears of the end just now may close it once more, as with all others, and must not hear of it again by that.</summary>
    private bool _isEnding;

    /// <summary>Opening begins; the object is active already.</summary>
    public event Action? OpenEvent;
    public event Action? OpenCompleteEvent;
    public event Action? CloseCompleteEvent;

    public enum States
    {
        Closed = 0,
        Opening = 1,
        Open = 2,
        Closing = 3,
    }

    public States State { get; set; }

    /// <summary>Also while it opens or closes.</summary>
    public bool IsOpen => State != States.Closed;

    /// <summary>Another modal lies over this one, which may still be seen. Kept by the modality manager.</summary>
    public bool IsCovered { get; internal set; }

    public void Open()
    {
        if (State is States.Opening or States.Open) return;
        // A modal that was closed below another one would otherwise stay hidden for ever.
        (_isInBackground, IsCovered) = (false, false);
        Object.SetActive(true);
        State = States.Opening;
        Guard.Raise(OpenEvent);
        // Somebody may have closed it in answer.
        if (State == States.Opening) OnOpen();
    }

    /// <summary>A modal that nobody sees closes without its closing step.</summary>
    public void Close()
    {
        if (State == States.Closing || State == States.Closed && _isEnding) return;
        var isSeen = State != States.Opening && !_isInBackground;
        State = States.Closing;
        if (isSeen) OnClose();
        else OnCloseComplete();
    }

    /// <summary>Another modal covers this one.</summary>
    public virtual void MoveToBackground()
    {
        if (State == States.Closing)
        {
            OnCloseComplete();
            return;
        }
        _isInBackground = true;
        Object.SetActive(false);
    }

    public virtual void RetunToForeground()
    {
        if (State == States.Closing) return;
        _isInBackground = false;
        Object.SetActive(true);
    }

    /// <summary>Somebody has destroyed it while it was open. Whoever waits for its end would wait for ever.</summary>
    public override void OnDestroyed()
    {
        if (!IsOpen || !Host.IsRunning) return;
        State = States.Closed;
        TellEnd();
    }

    /// <summary>The opening step; ends with <see cref="OnOpenComplete"/>.</summary>
    protected virtual void OnOpen() => OnOpenComplete();

    /// <summary>The closing step; ends with <see cref="OnCloseComplete"/>.</summary>
    protected virtual void OnClose() => OnCloseComplete();

    protected virtual void OnOpenComplete()
    {
        State = States.Open;
        Guard.Raise(OpenCompleteEvent);
    }

    protected virtual void OnCloseComplete()
    {
        State = States.Closed;
        Object.SetActive(false);
        TellEnd();
    }

    private void TellEnd()
    {
        _isEnding = true;
        Guard.Raise(CloseCompleteEvent);
        _isEnding = false;
    }
}
