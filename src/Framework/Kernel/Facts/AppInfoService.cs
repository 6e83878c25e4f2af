/*
 * Answers from the host's settings at each call, the product name serving as both identifiers.
 */
using Engine;

namespace Zelvora.Kernel;

public sealed class AppInfoService : IAppInfo
{
    public string ApplicationId => Host.Settings.ProductName;

    public string BundleIdentifier => ApplicationId;

    public string BundleVersion => Host.Settings.Version;
}
