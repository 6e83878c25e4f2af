using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>Base of panels inside a scene that answer the back key while they show.</summary>
public abstract class GameBackView : GameView, IBackButtonListener
{
    [Inject] public IBackButtonService backButtonService { get; set; } = null!;

    protected sealed override void OnJoined() => Listen(this);

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    public bool HandleBackButtonPress() => OnBackButtonPress();

    /// <summary>While touch is blocked the key does nothing; a hidden panel leaves it to others.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (!LumoMainController.Instance.TouchEnable) return true;
        if (!Object.ActiveInHierarchy) return false;
        OnBackButtonClick();
        return true;
    }

    protected virtual void OnBackButtonClick() { }
}
