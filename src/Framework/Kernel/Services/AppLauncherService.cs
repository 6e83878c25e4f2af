namespace Zelvora.Kernel;

/// <summary>Opens other applications, where a platform lets it; here none.</summary>
public sealed class AppLauncherService
{
    public void OpenAppLauncher(string appUrl, string appId, string storeID) { }
}
