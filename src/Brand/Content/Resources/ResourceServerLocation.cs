/*
 * Keeps the server's root address, which a host reset empties, and builds the bundle folder's
 * address from it.
 */
using Engine;

namespace Lumora.Content;

/// <summary>A server that bundles come from; off until somebody sets its address.</summary>
public static class ResourceServerLocation
{
    public const string VIRTUAL_DIRECTORY = "server";

    private static string _rootUri = "";

    static ResourceServerLocation() => Host.OnReset(static () => _rootUri = "");

    public static string RuntimeRootUri
    {
        get
        {
            // An empty root is only logged, then returned all the same.
            if (_rootUri.Length == 0) ResourceDebug.Log("ResourceWebLocation->RootUri: uri NOT be set !");
            return _rootUri;
        }
        set => _rootUri = value;
    }

    /// <summary>
    /// Root R and platform ios give R/ios/assetbundle, read afresh on each access.
    /// </summary>
    public static string AssetBundleFullRootUri =>
        ResourceSettings.CombinePath(RuntimeRootUri, ResourceManager.PlatformDirectory, ResourceSettings.ASSET_BUNDLE_DIRECTORY);
}
