using Engine;

namespace Zelvora.Platform;

public sealed class NullPublishingCoreInitializer : IPublishingCoreInitializer
{
    private readonly Promise promise = new();

    public bool Done => true;

    public Promise Init()
    {
        promise.Resolve();
        return promise;
    }
}
