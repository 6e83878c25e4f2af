/*
 * Handles clicks on the achievements and leaderboard buttons. The base class plays the sound,
 * checks the network, and then either calls Request for a signed-in player or starts a sign-in.
 * The subclasses supply Request, which dispatches a signal that asks for the screen, and add log
 * lines around the shared path. A click that starts a sign-in doesn't go on to Request.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>On a button that opens a screen of the game service; who isn't signed in is asked to be.</summary>
public abstract class GameServiceButtonView : MainView
{
    [Inject] public SoundManager soundManager = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public ISocialService socialService = null!;

    protected override void AddListeners() => Get<Button>()!.Clicked += OnClick;

    /// <summary>
    /// Tolerates a button that is already gone, whereas AddListeners needs one.
    /// </summary>
    protected override void RemoveListeners() => Get<Button>()?.Clicked -= OnClick;

    protected virtual void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main, isLooping: false);
        // Without a game server the service is on this machine and needs no network.
        if (ConnectionHandler.IsAllowed && !networkCheck.HasInternetConnection())
        {
            networkCheck.ShowNoConnectionPopup();
            return;
        }
        OnConnected();
        if (socialService.IsAuthenticated)
        {
            Request();
            return;
        }
        // Returns no result; an answer, if one comes, arrives through the service's
        // onAuthenticateEvent, which this view doesn't listen to.
        socialService.Authenticate();
        // Shown on iOS right after the sign-in is started, without regard to how it ends.
        if (OperatingSystem.IsIOS()) networkCheck.ShowNoSocialServicePopup();
    }

    /// <summary>
    /// Runs once the network check is passed or not needed, and before the sign-in check, so also
    /// for a player who isn't signed in.
    /// </summary>
    protected virtual void OnConnected() { }

    protected abstract void Request();
}

public sealed class AchievementsButtonView : GameServiceButtonView
{
    [Inject] public RequestShowAchievementsSignal requestShowAchievementsSignal = null!;

    protected override void OnClick()
    {
        Log.Debug("AchievementsButton.OnClick");
        base.OnClick();
    }

    protected override void Request() => requestShowAchievementsSignal.Dispatch();
}

public sealed class LeaderboardButtonView : GameServiceButtonView
{
    [Inject] public RequestShowLeaderboardSignal requestShowLeaderboardSignal = null!;

    protected override void OnClick()
    {
        Log.Debug("LeaderBoardButton.OnClick");
        base.OnClick();
    }

    protected override void OnConnected() => Log.Debug("PassedConnectionCheck");

    protected override void Request()
    {
        Log.Debug("LeaderBoardButton.IsAuthenticated");
        requestShowLeaderboardSignal.Dispatch();
    }
}
