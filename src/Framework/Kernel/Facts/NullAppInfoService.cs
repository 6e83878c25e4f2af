/*
 * Answers with constant texts and, unlike AppInfoService, asks the host for nothing.
 */
namespace Zelvora.Kernel;

public sealed class NullAppInfoService : IAppInfo
{
    public string ApplicationId => nameof(NullAppInfoService);

    public string BundleIdentifier => "NullBundleIdentifier";

    public string BundleVersion => "0";
}
