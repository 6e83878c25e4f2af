using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The device keeps the notes.</summary>
public sealed class PublishingCrashTools : ICrashTools
{
    /// <summary>There is no device to keep them.</summary>
    public bool IsStandAlone { get; } = DeviceBridge.Current is null;

    public void AddBreadCrumb(string crumb)
    {
        if (!IsStandAlone) ZVPCrashTool.AddBreadCrumb(crumb);
    }

    public void ClearAllBreadCrumbs()
    {
        if (!IsStandAlone) ZVPCrashTool.ClearAllBreadCrumbs();
    }
}
