using Engine;
using Zelvora.Contexts;

namespace Zelvora.Platform;

/// <summary>On a button that invites friends; who isn't logged in is asked to be. Its template calls <see cref="OnClick"/>.</summary>
public sealed class InviteFriendsButtonView : MainView
{
    [Inject] public ISocialNetworkService socialNetwork = null!;

    public void OnClick()
    {
        if (socialNetwork.IsLoggedIn)
        {
            socialNetwork.InviteFriends();
            return;
        }
        Log.Info("InviteFriendsButtonView - User not authenticated to social network, attempting to log in");
        socialNetwork.Login();
    }
}
