using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Holds the start until the publisher's services are set up.</summary>
public sealed class SetupPublishingCommand(IPublishingCoreInitializer publishingCoreInitializer) : GameCommand
{
    public override void Execute()
    {
        Tell("Execute");
        Retain();
        // The game starts without them, too.
        publishingCoreInitializer.Init().Catch(_ => Release()).Done(Release);
    }
}
