using Engine;

namespace Zelvora.Platform;

/// <summary>Something worth waiting for, against a reward.</summary>
public interface IRewardedAds
{
    /// <summary>True when the player has stayed to the end and may have the reward.</summary>
    Promise<bool> ShowAd();

    bool IsAdReady();

    bool IsAdPlaying();
}
