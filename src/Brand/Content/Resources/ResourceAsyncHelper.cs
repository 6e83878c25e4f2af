using Engine;

namespace Lumora.Content;

/// <summary>Runs requests for those who have no component that could; it stays when scenes are replaced.</summary>
public sealed class ResourceAsyncHelper : Component
{
    private static ResourceAsyncHelper? _instance;

    public static ResourceAsyncHelper Instance =>
        Living(_instance) ?? (_instance = new SceneObject("_ResourceAsyncHelper").KeepAcrossScenes().Add<ResourceAsyncHelper>());
}
