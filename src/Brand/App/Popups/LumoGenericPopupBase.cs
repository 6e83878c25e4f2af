using System.Numerics;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>
/// Base of every pop-up, beside its <see cref="AppModalView"/>: grows in with a sound, shrinks away, and tells others both. The back
/// key closes the newest one.
/// </summary>
public abstract class LumoGenericPopupBase : GameView, IBackButtonListener
{
    private bool _isClosing, _hasBegun;

    /// <summary>From its opening until it has closed; then it may wait for its next use.</summary>
    protected bool IsOpen => Get<AppModalView>() is not { IsOpen: false };

    /// <summary>What grows and shrinks.</summary>
    [Setting] public SceneObject m_ScaleParent = null!;

    /// <summary>Names the pop-up in the show and closed signals.</summary>
    [Setting] public string m_PopupKey = "";

    /// <summary>Seconds.</summary>
    [Setting] public float mNormalAniTime = 0.5f;

    [Setting] public bool m_NeedAudio = true;

    /// <summary>Moves also while the game stands still.</summary>
    [Setting] public bool m_IgnoreTimeScale = true;

    private bool IsCovered => Get<AppModalView>() is { IsCovered: true };

    /// <summary>For who opened it; called after everybody else knows.</summary>
    public Action? onClose { get; set; }

    [Inject] public LumoPopupShowSignal popupShowSignal { get; set; } = null!;
    [Inject] public LumoPopupClosedSignal popupClosedSignal { get; set; } = null!;
    [Inject] public LumoRemovePopupSignal m_CloseSignal { get; set; } = null!;
    [Inject] public IBackButtonService backButtonService { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    protected sealed override void OnJoined()
    {
        Listen(uiButtonClickSignal, OnUIButtonClick);
        Listen(m_CloseSignal, CloseIfOpen);
        Listen(this);
        Get<AppModalView>()?.OpenEvent += OnOpen;
    }

    /// <summary>See <see cref="LumoMainController.BlockTouch(Component?)"/>; the block ends with this pop-up at the latest.</summary>
    protected TouchBlock BlockTouch() => LumoMainController.BlockTouch(this);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _hasBegun = true;
        try
        {
            Begin();
        }
        finally
        {
            // Somebody may have closed it in the moment it opened.
            if (_isClosing) Shrink();
        }
    }

    /// <summary>The first frame shows a new pop-up; one that is used again starts afresh here, and is the newest for the back key.</summary>
    private void OnOpen()
    {
        (_isClosing, onClose) = (false, null);
        UnSubscribeFromBackButtonEvent();
        SubscribeToBackButtonEvent();
        if (_hasBegun) Begin();
    }

    private void Begin()
    {
        ShowPopup();
        popupShowSignal.Dispatch(m_PopupKey);
    }

    protected virtual void ShowPopup()
    {
        if (m_NeedAudio) LumoAudio.PlaySound("showPopupAudio");
        m_ScaleParent.Transform.LocalScale = Vector3.Zero;
        ScaleTo(Vector3.One, OnShowFinished);
    }

    /// <summary>The pop-up has its full size.</summary>
    protected virtual void OnShowFinished() { }

    /// <summary>Closes with the movement; once is enough.</summary>
    public virtual void CloseBtnClick()
    {
        if (_isClosing) return;
        _isClosing = true;
        if (_hasBegun) Shrink();
    }

    private void CloseIfOpen()
    {
        if (IsOpen) CloseBtnClick();
    }

    private void Shrink() => ScaleTo(Vector3.Zero, () =>
    {
        // Whatever fails as it closes: unseen it must not lie over the game.
        if (!Guard.Call(this, static p => p.ClosePopup()) && IsOpen) Get<AppModalView>()?.Close();
    });

    private void ScaleTo(Vector3 scale, Action done)
    {
        Tweens.Cancel(m_ScaleParent);
        var tween = Tweens.Scale(m_ScaleParent, scale, mNormalAniTime).With(Ease.InOutSine).OnComplete(done);
        if (m_IgnoreTimeScale) tween.IgnoringTimeScale();
    }

    /// <summary>Closes at once.</summary>
    public virtual void ClosePopup()
    {
        _isClosing = true;
        // It may be shrinking, and would close once more at the end of that.
        Tweens.Cancel(m_ScaleParent);
        Get<AppModalView>()!.Close();
        popupClosedSignal.Dispatch(m_PopupKey);
        onClose?.Invoke();
    }

    /// <summary>Clicks reach every pop-up; one in the background or under another doesn't listen, or one cross would close both.</summary>
    private void OnUIButtonClick(LumoUINormalButton button)
    {
        if (!Object.ActiveInHierarchy || IsCovered) return;
        if (button.UseButtonID ? OnButtonClickWithButtonId(button.ButtonID) : OnButtonClickWithButtonName(button.ButtonKey ?? "")) UnheardClicks.Take(button);
    }

    /// <summary>False for a button that this pop-up doesn't know.</summary>
    protected virtual bool OnButtonClickWithButtonId(LumoUIButtonID buttonID)
    {
        if (buttonID != LumoUIButtonID.Popup_Close) return false;
        CloseBtnClick();
        return true;
    }

    /// <inheritdoc cref="OnButtonClickWithButtonId"/>
    protected virtual bool OnButtonClickWithButtonName(string buttonName) => false;

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    /// <summary>One that lies under another modal, or has closed and waits for its next use, leaves the key to others.</summary>
    public bool HandleBackButtonPress() => IsOpen && !IsCovered && OnBackButtonPress();

    /// <summary>A pop-up always takes the back key; while touch is blocked, nothing happens.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (LumoMainController.Instance.TouchEnable) CloseBtnClick();
        return true;
    }
}
