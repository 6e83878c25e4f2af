/*
 * Leaves the decision to the device's layer; true there keeps the press from the game's listeners.
 */
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

public sealed class PublishingCoreServices : IPublishingCoreServices
{
    public bool OnBackPressed() => ZVPCore.OnBackPressed();
}
