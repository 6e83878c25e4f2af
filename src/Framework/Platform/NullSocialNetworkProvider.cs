/*
 * Satisfies ISocialNetworkService where no network is used; Init does nothing.
 */
namespace Zelvora.Platform;

public sealed class NullSocialNetworkProvider : ISocialNetworkService
{
    public void Init() { }
}
