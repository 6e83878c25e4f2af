using Engine;

namespace Zelvora.Kernel;

public static class RuntimePlatformExtensions
{
    /// <summary>Whether the game runs inside an editor. The engine has none, so all are what players have.</summary>
    public static bool IsEditor(this IPlatform platform) => false;
}
