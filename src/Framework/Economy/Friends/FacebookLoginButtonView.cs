using Engine;
using Zelvora.Contexts;

namespace Zelvora.Platform;

/// <summary>A button with which the player logs in to the network of friends. Its template calls <see cref="Login"/> on a click.</summary>
public class FacebookLoginButtonView : MainView
{
    [Setting] public bool HideAfterLogin = true;
    [Setting] public bool DisableAfterLogin;

    [Inject] public ISocialNetworkService socialNetwork = null!;
    [Inject] public SocialStateModel socialStateModel = null!;

    private Button? _button;

    /// <summary>For a variant that knows; nobody is logged in when the button appears.</summary>
    protected bool IsLoggedIn { get; set; }

    protected override void OnRegister()
    {
        base.OnRegister();
        _button = Get<Button>();
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (IsLoggedIn) UpdateUIAfterLogin();
        else UpdateUIBeforeLogin();
    }

    protected virtual void UpdateUIBeforeLogin() { }

    protected virtual void UpdateUIAfterLogin()
    {
        if (HideAfterLogin) Object.SetActive(false);
        else if (DisableAfterLogin) _button?.Interactable = false;
    }

    /// <summary>For a game to call when the server has confirmed the account.</summary>
    public void OnLogin(SocialNetwork network) => UpdateUIAfterLogin();

    /// <summary>The player is logged in with the account that the game server knows.</summary>
    public bool IsLoggedInAndVerified()
    {
        var stored = socialStateModel.GetFacebookId();
        Log.Debug($"socialNetwork.IsLoggedIn? {socialNetwork.IsLoggedIn}, user id: {socialNetwork.UserId}");
        Log.Debug($"socialStateModel.GetState().facebookId? {stored}");
        return socialNetwork.IsLoggedIn && socialNetwork.UserId == stored;
    }

    public void Login()
    {
        if (IsLoggedInAndVerified()) Log.Info("already logged in");
        else socialNetwork.Login();
    }
}
