using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>A button that sends a request to friends. It hides while nobody can be reached, and for the player's own row in a list.</summary>
public sealed class SendRequestView : MainView
{
    [Setting] public Button button = null!;

    /// <summary>Shown on the button once the friend has the request.</summary>
    [Setting] public Sprite? sentSprite;

    /// <summary>Shown while it can be sent.</summary>
    [Setting] public Sprite? availableSprite;
    [Setting] public RequestType requestType;

    [Inject] public RequestsManager requestsManager = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public NetworkConnectionChangedSignal networkConnectionChangedSignal = null!;
    [Inject] public ISocialService socialService = null!;

    private bool _isHidden;

    /// <summary>Filled by whoever places this, at any time. The look is that of the first.</summary>
    public IReadOnlyList<string> friendIds
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = [];

    private bool IsSent => requestsManager.HasOpenRequest(friendIds[0], requestType);

    protected override void OnRegister()
    {
        base.OnRegister();
        Refresh();
    }

    public override void OnActivated() => Refresh();

    /// <summary>The first answer about the network, and the player's sign-in, may come after this was placed.</summary>
    protected override void AddListeners()
    {
        button.Clicked += OnClick;
        Listen(networkConnectionChangedSignal, _ => Refresh());
        socialService.onAuthenticateEvent += OnAuthenticate;
        socialService.onSignOutEvent += Refresh;
    }

    protected override void RemoveListeners()
    {
        button.Clicked -= OnClick;
        socialService.onAuthenticateEvent -= OnAuthenticate;
        socialService.onSignOutEvent -= Refresh;
    }

    public void OnClick()
    {
        if (friendIds.Count == 0 || IsSent) return;
        requestsManager.SendRequest(friendIds, requestType);
        ShowWhetherSent();
        Log.Info("<b>RequestManagerView:</b> SendRequest fired!");
    }

    private void OnAuthenticate(bool isSignedIn) => Refresh();

    private void Refresh()
    {
        if (!IsJoined) return;
        var canSend = friendIds.Count > 0 && networkCheck.HasInternetConnection() && socialService.IsAuthenticated
            && !requestsManager.IsPlayerID(friendIds[0]);
        if (canSend)
        {
            ShowWhetherSent();
            if (!_isHidden) return;
        }
        // What somebody else has hidden stays so.
        _isHidden = !canSend && (_isHidden || Object.ActiveSelf);
        Object.SetActive(canSend);
    }

    private void ShowWhetherSent()
    {
        var isSent = IsSent;
        button.Interactable = !isSent;
        if (Alive(button.Picture)) button.Picture.Sprite = isSent ? sentSprite : availableSprite;
    }
}
