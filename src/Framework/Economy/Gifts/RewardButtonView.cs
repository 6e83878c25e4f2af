using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>On a button that collects gifts: after a pause their waiting times begin with a fresh time.</summary>
public class RewardButtonView : GameView
{
    [Inject] public ServerTime serverTime = null!;

    public override void OnAppPause(bool paused)
    {
        if (paused || !IsJoined) return;
        Log.Info($"{nameof(RewardButtonView)} - Requesting refresh of server time");
        serverTime.Refresh();
    }
}
