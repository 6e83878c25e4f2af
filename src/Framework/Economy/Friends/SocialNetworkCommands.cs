using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The player has come back from the login of a network; the game server is told of the account.</summary>
public sealed class SocialNetworkAuthenticateCommand(bool isLoggedIn, ISocialNetworkService network, SocialStateModel socialStateModel,
    SocialSync socialSync) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug("SocialServices", $"Execute IsLoggedIn {isLoggedIn}");
        socialStateModel.WaitingForSocialLogin = false;
        if (!isLoggedIn) return;
        socialSync.ConnectToNetwork(new SocialConnectData
        {
            network = SocialNetwork.Facebook,
            email = network.Email ?? "",
            photoUrl = network.PhotoUrl ?? "",
            userName = network.UserName ?? "",
            userId = network.UserId ?? "",
            userToken = network.UserToken,
            initiatedByUser = true,
        });
    }
}

public sealed class SocialNetworkUserEmailReadyCommand(string email, SocialStateModel socialStateModel) : Command
{
    public override void Execute() => socialStateModel.SetEmail(email);
}

/// <summary>Requests to friends end in silence; a game that wants to tell how they went shows the dialog.</summary>
public sealed class SocialNetworkAppRequestResultCommand(bool isSucceeded, string result, IGeneralDialogService dialogs) : Command
{
    public bool IsSucceeded => isSucceeded;

    public override void Execute() { }

    public void ShowAppRequestDialog() => dialogs.Show(new GeneralDialogData { title = PlayerTexts.Get("Notification"), message = result },
        isOverriding: false, isCloseOnOutSideTap: false, stacking: false);
}

/// <summary>For a game that wants to tell the player which account is connected.</summary>
public sealed class HandleSocialServerVerificationCompleteCommand(SocialNetwork network) : Command
{
    public override void Execute() { }

    public string GetSocialNetworkName() => network switch
    {
        SocialNetwork.Facebook => "facebook",
        SocialNetwork.GameCenter => "Game Center",
        SocialNetwork.PlayServices => "Google Play",
        _ => "No Network",
    };
}

/// <summary>A place for what a game does once its network is ready.</summary>
public sealed class OnSocialNetworkInitCommand : Command
{
    public override void Execute() { }
}

/// <summary>For a game with levels to bind to a signal of its own.</summary>
public sealed class ReportMaxProgressCommand(int levelReached, ISyncService syncService) : Command
{
    public override void Execute()
    {
        Log.Info($"ReportMaxProgressCommand.Execute : reporting max progress for new level reached - {levelReached}");
        syncService.ReportMaxProgress(levelReached);
    }
}
