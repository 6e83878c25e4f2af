using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>The view beside an <see cref="AppModalView"/>: listens to the back key exactly while the modal is fully open, so that the newest closes first.</summary>
public class BaseModalView : GameView, IBackButtonListener
{
    private AppModalView _appModalView = null!;

    [Inject] public IBackButtonService backButtonService = null!;

    public override void OnCreated()
    {
        _appModalView = Get<AppModalView>()!;
        base.OnCreated();
    }

    protected sealed override void OnJoined()
    {
        _appModalView.OpenCompleteEvent += SubscribeToBackButtonEvent;
        _appModalView.CloseCompleteEvent += UnSubscribeFromBackButtonEvent;
        AtEnd(UnSubscribeFromBackButtonEvent);
    }

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    /// <summary>While another modal covers this one, the key does nothing.</summary>
    public bool HandleBackButtonPress()
    {
        if (!_appModalView.IsCovered) CloseModalView();
        return true;
    }

    public void CloseModalView() => _appModalView.Close();
}
