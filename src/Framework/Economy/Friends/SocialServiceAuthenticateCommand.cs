using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Tells the game server of the account with which the player has signed in.</summary>
public sealed class SocialServiceAuthenticateCommand(ISocialService socialService, SocialSync socialSync) : Command
{
    public override void Execute()
    {
        var (isAuthenticated, id) = (socialService.IsAuthenticated, socialService.SocialId);
        CoreLogger.LogDebug("SocialServiceAuthenticateCommand", $"Execute IsAuthenticated:{isAuthenticated} SocialId:{id}");
        // The server may know another player under no id at all, who would take this one's place.
        if (!isAuthenticated || id.Length == 0) return;
        socialSync.ConnectToNetwork(new SocialConnectData { userId = id, network = OperatingSystem.IsAndroid() ? SocialNetwork.PlayServices : SocialNetwork.GameCenter });
    }
}
