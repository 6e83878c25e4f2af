namespace Zelvora.Platform;

public interface IPublishingCoreServices
{
    /// <summary>True when the publisher's layer took the press, for example to close something of its own.</summary>
    bool OnBackPressed();
}
