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

    protected override void AddListeners()
    {
        _appModalView.OpenCompleteEvent += SubscribeToBackButtonEvent;
        _appModalView.CloseCompleteEvent += UnSubscribeFromBackButtonEvent;
    }

    protected override void RemoveListeners()
    {
        _appModalView.OpenCompleteEvent -= SubscribeToBackButtonEvent;
        _appModalView.CloseCompleteEvent -= UnSubscribeFromBackButtonEvent;
        UnSubscribeFromBackButtonEvent();
    }

    protected virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    protected virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    public bool HandleBackButtonPress()
    {
        CloseModalView();
        return true;
    }

    public void CloseModalView() => _appModalView.Close();
}
