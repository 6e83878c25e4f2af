using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>
/// The view beside an <see cref="AppModalView"/>: tells when the modal is open and closed, and listens to the back key exactly in
/// between, so that the newest closes first.
/// </summary>
public class BaseModalView : GameView, IBackButtonListener
{
    private AppModalView _appModalView = null!;

    [Inject] public IBackButtonService backButtonService = null!;
    [Inject] public ModalOpenedSignal modalOpenedSignal = null!;
    [Inject] public ModalClosedSignal modalClosedSignal = null!;

    public override void OnCreated()
    {
        _appModalView = Get<AppModalView>()!;
        base.OnCreated();
    }

    protected sealed override void OnJoined()
    {
        _appModalView.OpenCompleteEvent += SubscribeToBackButtonEvent;
        _appModalView.OpenCompleteEvent += OnModalOpenComplete;
        _appModalView.CloseCompleteEvent += UnSubscribeFromBackButtonEvent;
        _appModalView.CloseCompleteEvent += OnModalCloseComplete;
        AtEnd(Forget);
    }

    private void Forget()
    {
        _appModalView.OpenCompleteEvent -= SubscribeToBackButtonEvent;
        _appModalView.OpenCompleteEvent -= OnModalOpenComplete;
        _appModalView.CloseCompleteEvent -= UnSubscribeFromBackButtonEvent;
        _appModalView.CloseCompleteEvent -= OnModalCloseComplete;
        UnSubscribeFromBackButtonEvent();
    }

    public virtual void SubscribeToBackButtonEvent()
    {
        // One that was opened again while it closed still listens.
        backButtonService.RemoveListener(this);
        backButtonService.AddListener(this);
    }

    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    protected virtual void OnModalOpenComplete() => modalOpenedSignal.Dispatch(GetId());

    protected virtual void OnModalCloseComplete() => modalClosedSignal.Dispatch(GetId());

    /// <summary>What the signals call this modal.</summary>
    public virtual string GetId() => Object.Name;

    /// <summary>One that lies under another modal leaves the key to that.</summary>
    public virtual bool HandleBackButtonPress()
    {
        if (_appModalView.IsCovered) return false;
        CloseModalView();
        return true;
    }

    public void CloseModalView() => _appModalView.Close();
}
