using System.Runtime.InteropServices;

namespace Lumora.App;

public static class ApplicationExtensions
{
    /// <summary>Whether it is one of the desktops that stores sell for.</summary>
    public static bool IsStandalone(this OSPlatform platform) => platform == OSPlatform.OSX || platform == OSPlatform.Windows;
}
