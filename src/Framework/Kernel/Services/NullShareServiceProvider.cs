using Engine;

namespace Zelvora.Kernel;

public sealed class NullShareServiceProvider : IShareService
{
    public void Init() => Log.Info("NullShareServiceProvider - Initialisaion complete");

    public void ShareWithImage(string shareSubject, string shareBodyText, string appStoreUrl, string shareHeadLine) =>
        Log.Info("NullShareServiceProvider - Sharing an image");
}
