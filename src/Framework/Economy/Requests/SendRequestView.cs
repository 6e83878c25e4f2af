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

    /// <summary>Filled by whoever places this. The look is that of the first.</summary>
    public List<string> friendIds = [];

    [Inject] public RequestsManager requestsManager = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public ISocialService socialService = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        var canSend = friendIds.Count > 0 && networkCheck.HasInternetConnection() && socialService.IsAuthenticated;
        if (!canSend || requestsManager.IsPlayerID(friendIds[0]))
            Object.SetActive(false);
        else ShowWhetherSent(IsSent);
    }

    protected override void AddListeners() => button.Clicked += OnClick;

    public void OnClick()
    {
        if (friendIds.Count == 0 || IsSent) return;
        requestsManager.SendRequest(friendIds, requestType);
        ShowWhetherSent(true);
        Log.Info("<b>RequestManagerView:</b> SendRequest fired!");
    }

    private bool IsSent => requestsManager.HasOpenRequest(friendIds[0], requestType);

    private void ShowWhetherSent(bool isSent)
    {
        button.Interactable = !isSent;
        if (Alive(button.Picture)) button.Picture.Sprite = isSent ? sentSprite : availableSprite;
    }
}
