/*
 * Init resolves its one promise before returning it, so whoever waits for it goes on at once.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

public sealed class NullPublishingCoreInitializer : NullService, IPublishingCoreInitializer
{
    private readonly Promise promise = new();

    public bool Done => true;

    public new Promise Init()
    {
        promise.Resolve();
        return promise;
    }
}
