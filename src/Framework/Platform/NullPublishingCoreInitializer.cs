/*
 * Hands out an already resolved promise, so nobody waits for an initialisation.
 */
using Engine;

namespace Zelvora.Platform;

public sealed class NullPublishingCoreInitializer : IPublishingCoreInitializer
{
    public Promise Init() => Promise.Resolved();
}
