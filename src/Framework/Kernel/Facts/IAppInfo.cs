namespace Zelvora.Kernel;

/// <summary>What the application is called, and which one of its versions runs.</summary>
public interface IAppInfo
{
    string ApplicationId { get; }

    string BundleIdentifier { get; }

    string BundleVersion { get; }
}
