/*
 * Opens the share service with texts from the general parameters when the button is clicked.
 * Without a connection the player gets the popup instead and nothing is shared.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>On a button that tells others of the game, in words and with an address from the general parameters.</summary>
public sealed class ShareButtonView : MainView
{
    [Inject] public IShareService shareService = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public NetworkCheck networkCheck = null!;

    /// <summary>
    /// Without a Button on the object nothing is attached, and no error is raised.
    /// </summary>
    protected override void AddListeners() => Get<Button>()?.Clicked += OnClick;

    protected override void RemoveListeners() => Get<Button>()?.Clicked -= OnClick;

    public void OnClick()
    {
        Log.Debug($"{Tag}: OnClick");
        if (!networkCheck.HasInternetConnection())
        {
            networkCheck.ShowNoConnectionPopup();
            return;
        }
        // Any platform other than iOS gets the Google Play parameter.
        var store = OperatingSystem.IsIOS() ? "iOSAppStoreUrl" : "GooglePlayAppStoreUrl";
        shareService.ShareWithImage(Read("ShareSubject"), Read("ShareBodyText"), Read(store), Read("ShareHeadLine"));
    }

    private string Read(string parameter) => generalParameterConfigModel.GetString(parameter, "");
}
