/*
 * Turns a click on the button into a request for a match with others while there is an internet
 * connection, and into the no-connection popup otherwise.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>On a button that asks for a match with others.</summary>
public sealed class MultiplayerButtonView : MainView
{
    [Inject] public RequestMultiplayerMatchSignal requestMultiplayerMatchSignal = null!;
    [Inject] public NetworkCheck networkCheck = null!;

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    public void OnClick()
    {
        if (networkCheck.HasInternetConnection()) requestMultiplayerMatchSignal.Dispatch();
        else networkCheck.ShowNoConnectionPopup();
    }
}
