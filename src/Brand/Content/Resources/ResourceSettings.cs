namespace Lumora.Content;

/// <summary>How the folders of a location are laid out.</summary>
public static class ResourceSettings
{
    public const string ROOT_DIRECTORY = "_resources";
    public const string CONFIG_DIRECTORY = "config";
    public const string ASSET_BUNDLE_DIRECTORY = "assetbundle";
    public const string RUNTIME_RESOURCES_DIRECTORY = "RuntimeResources";
    public const string DEFAULT_RESOURCES_DIRECTORY = "Resources";
    public const string CONFIG_FILE_NAME = "resource_config.json";
    public const string PLATFORM_DIRECTORY_DESKTOP = "desktop";
    public const string PLATFORM_DIRECTORY_IOS = "ios";
    public const string PLATFORM_DIRECTORY_GP = "google";
    public const string LOCATION_ID_STREAMING = "streaming";
    public const string LOCATION_ID_SERVER = "server";

    /// <summary>For paths and addresses alike; every system takes this separator. It is set after an empty root, too.</summary>
    public static string CombinePath(string root, params ReadOnlySpan<string?> parts) => $"{root}/{string.Join('/', parts)}";
}
