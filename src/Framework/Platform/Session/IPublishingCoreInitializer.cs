using Engine;

namespace Zelvora.Platform;

/// <summary>Sets up the publisher's services; the start waits for the promise.</summary>
public interface IPublishingCoreInitializer
{
    Promise Init();
}
