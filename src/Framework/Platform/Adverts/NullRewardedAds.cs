/*
 * Answers a request for a rewarded advert with false before ShowAd returns, through one promise
 * that all calls share.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Always ready, and never earns anything.</summary>
public sealed class NullRewardedAds : IRewardedAds
{
    private readonly Promise<bool> _promise = new();

    public Promise<bool> ShowAd()
    {
        _promise.Resolve(false);
        return _promise;
    }

    public bool IsAdReady() => true;

    public bool IsAdPlaying() => false;
}
