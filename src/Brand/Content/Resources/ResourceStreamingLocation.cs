/*
 * Derives the paths of the shipped folder from the host's packaged folder, computing them on each
 * access. Bundles are reached by plain path, the catalogue by path or by address. For the address,
 * percent signs are escaped before the other characters, or the escapes themselves would be
 * escaped again.
 */
using Engine;

namespace Lumora.Content;

/// <summary>The folder that is shipped with the game.</summary>
public static class ResourceStreamingLocation
{
    public const string VIRTUAL_DIRECTORY = "streaming";

    /// <summary>
    /// A root that already contains this mark is taken as an address and left unescaped.
    /// </summary>
    private const string AddressMark = "://";

    public static string FullRootPath => Path.Combine(Host.Settings.PackagedFolder, ResourceSettings.ROOT_DIRECTORY);

    public static string RuntimeFullRootPath => FullRootPath;

    /// <summary>A folder's name may hold characters that mean something in an address.</summary>
    public static string RuntimeFullRootUri => RuntimeFullRootPath.Contains(AddressMark, StringComparison.Ordinal)
        ? RuntimeFullRootPath
        : "file" + AddressMark + RuntimeFullRootPath.Replace("%", "%25", StringComparison.Ordinal).Replace("#", "%23", StringComparison.Ordinal)
            .Replace("?", "%3F", StringComparison.Ordinal);

    /// <summary>
    /// Needs PlatformDirectory to be set first, since LocationUnit reads this when it creates the
    /// streaming holder.
    /// </summary>
    public static string RuntimeAssetBundleFullRootPath => GetAssetBundleFullRootPath(ResourceManager.PlatformDirectory);

    /// <summary>Where the catalogue lies.</summary>
    public static string RuntimeConfigFullFileUri => ConfigIn(RuntimeFullRootUri, ResourceManager.PlatformDirectory);

    public static string GetAssetBundleFullRootPath(string platform) =>
        ResourceSettings.CombinePath(FullRootPath, platform, ResourceSettings.ASSET_BUNDLE_DIRECTORY);

    public static string GetConfigFullFilePath(string platform) => ConfigIn(FullRootPath, platform);

    /// <summary>
    /// Joins with slashes, so it serves paths and addresses: root R and platform desktop give
    /// R/desktop/config/resource_config.json.
    /// </summary>
    private static string ConfigIn(string root, string platform) =>
        ResourceSettings.CombinePath(root, platform, ResourceSettings.CONFIG_DIRECTORY, ResourceSettings.CONFIG_FILE_NAME);
}
