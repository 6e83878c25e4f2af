using Engine;

namespace Zelvora.Kernel;

/// <summary>The ways to share that a platform may fill; here nothing leaves the device.</summary>
public sealed class ShareService : IShareService
{
    public void Init() => Log.Info("ShareService : Init");

    public void ShareWithImage(string shareSubject, string shareBodyText, string appStoreUrl, string shareHeadLine) =>
        Log.Error("ShareWithImage is deprecated. Please use ShareVideo, ShareImage or ShareLink according to your need.");

    public void ShareScreenshot() { }

    public void ShareVideo(string pathToVideo) { }

    public void ShareImage(string pathToImage) { }

    public void ShareLink(string link) { }

    public void ShareAppLink() { }
}
