namespace Zelvora.ZVPlugins;

/// <summary>Notes for the report of a later crash.</summary>
public static class ZVPCrashTool
{
    private static readonly DeviceService Service = new(nameof(ZVPCrashTool), "getCrashTool");

    public static void AddBreadCrumb(string crumb) => Service.Call("addBreadCrumb", crumb);

    public static void ClearAllBreadCrumbs() => Service.Call("clearAllBreadCrumbs");
}
