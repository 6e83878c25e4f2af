/*
 * Never takes the back press, which leaves it to the game's own listeners.
 */
namespace Zelvora.Platform;

public sealed class NullPublishingCoreServices : IPublishingCoreServices
{
    public bool OnBackPressed() => false;
}
