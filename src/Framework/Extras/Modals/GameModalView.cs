using Engine;

namespace Zelvora.Contexts;

/// <summary>Beside an <see cref="AppModalView"/> whose panel has clips of its own: one plays once the modal is open, the other before it closes.</summary>
public class GameModalView : MainView
{
    private const string OPEN_TRIGGER = "openPanel";
    private const string CLOSE_TRIGGER = "closePanel";

    private AppModalView _appModalView = null!;
    private Animator? _animator;

    public override void OnCreated()
    {
        (_appModalView, _animator) = (Get<AppModalView>()!, Get<Animator>());
        // Whether or not there is a context to join.
        _appModalView.OpenCompleteEvent += OnOpenComplete;
        _appModalView.CloseCompleteEvent += OnCloseComplete;
        base.OnCreated();
    }

    /// <summary>For the panel's close button: plays the closing clip, which closes the modal at its end.</summary>
    public void Close()
    {
        if (_animator?.Play(CLOSE_TRIGGER) != true) OnCloseAnimationComplete();
    }

    /// <summary>Called by the closing clip.</summary>
    public void OnCloseAnimationComplete() => _appModalView.Close();

    protected virtual void OnOpenComplete() => _animator?.Play(OPEN_TRIGGER);

    protected virtual void OnCloseComplete() { }
}
