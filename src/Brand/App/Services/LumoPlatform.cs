using Engine;

namespace Lumora.App;

/// <summary>Where packaged files lie, as addresses for a <see cref="WebRequest"/>.</summary>
public static class LumoPlatform
{
    public static string LocalPathProtocalHeader => "file://";

    public static string StreamingAssetRootPath => $"{LocalPathProtocalHeader}{Host.Settings.PackagedFolder}/";
}
