using Engine;

namespace Zelvora.Contexts;

/// <summary>A modal whose opening and closing are clips of its animator, in the states "open" and "close". The clips call back at their ends.</summary>
public sealed class AnimatorModalView : AppModalView
{
    private Animator _animator = null!;

    public override void OnCreated() => _animator = Get<Animator>()!;

    /// <summary>Its clip was cut off when the modal went to the background while it opened.</summary>
    public override void OnActivated()
    {
        if (State == States.Opening) OnOpen();
    }

    protected override void OnOpen() => _animator.Play("open");

    protected override void OnClose() => _animator.Play("close");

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
