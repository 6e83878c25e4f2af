using Engine;

namespace Zelvora.Contexts;

/// <summary>A modal whose opening and closing are clips of its animator. The clips call back at their ends.</summary>
public class AnimatorModalView : AppModalView
{
    private Animator? _animator;

    /// <summary>The animator's state while it opens.</summary>
    [Setting] public string _openTrigger = "open";

    /// <summary>The animator's state while it closes.</summary>
    [Setting] public string _closeTrigger = "close";

    public override void OnCreated() => _animator = Get<Animator>();

    /// <summary>Its clip was cut off when the modal went to the background while it opened.</summary>
    public override void OnActivated()
    {
        if (State == States.Opening) OnOpen();
    }

    /// <summary>Opens with another clip, from now on.</summary>
    public void Open(string trigger)
    {
        _openTrigger = trigger;
        Open();
    }

    /// <summary>Closes with another clip, from now on.</summary>
    public void Close(string trigger)
    {
        _closeTrigger = trigger;
        Close();
    }

    /// <summary>Without the clip the modal opens at once.</summary>
    protected override void OnOpen()
    {
        if (_animator?.Play(_openTrigger) != true) base.OnOpen();
    }

    /// <summary>Without the clip the modal closes at once, or it would lie over everything for ever.</summary>
    protected override void OnClose()
    {
        if (_animator?.Play(_closeTrigger) != true) base.OnClose();
    }

    /// <summary>Called by the opening clip; one that a close has overtaken means nothing.</summary>
    public void OnOpenAnimationComplete()
    {
        if (State == States.Opening) OnOpenComplete();
    }

    /// <summary>Called by the closing clip; one that a new opening has overtaken means nothing.</summary>
    public void OnCloseAnimationComplete()
    {
        if (State == States.Closing) OnCloseComplete();
    }
}
