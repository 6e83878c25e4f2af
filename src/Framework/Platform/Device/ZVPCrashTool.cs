namespace Zelvora.ZVPlugins;

/// <summary>Notes for the report of a later crash.</summary>
public static class ZVPCrashTool
{
    public static void AddBreadCrumb(string crumb) { }

    public static void ClearAllBreadCrumbs() { }
}
