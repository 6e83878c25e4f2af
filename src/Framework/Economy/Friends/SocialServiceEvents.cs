/*
 * Dispatches the authenticate signal at once if the player is already signed in, and otherwise on
 * the service's next answer, whether good or bad.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Passes the first answer of the game service on as a signal.</summary>
public sealed class SocialServiceEvents
{
    [Inject] public SocialServiceAuthenticateSignal socialServiceAuthenticateSignal { get; set; } = null!;
    [Inject] public ISocialService socialService { get; set; } = null!;

    [PostConstruct]
    public void Init()
    {
        if (socialService.IsAuthenticated) OnAuthenticate(true);
        else socialService.onAuthenticateEvent += OnAuthenticate;
    }

    private void OnAuthenticate(bool result)
    {
        CoreLogger.LogDebug("SocialServiceEvents", $"OnAuthenticate {result}");
        // Unsubscribing makes this happen once only; on the direct call from Init there is nothing
        // to remove, which does no harm.
        socialService.onAuthenticateEvent -= OnAuthenticate;
        socialServiceAuthenticateSignal.Dispatch(result, socialService.SocialId);
    }
}
