namespace Zelvora.ZVPlugins;

/// <summary>Decides which of the device's pop-ups may show now.</summary>
public static class ZVPPopupMgr
{
    /// <param name="source">Who asks, like "RateUs".</param>
    public static bool ShouldShow(string source) => false;

    public static void OnShow(string source) { }

    public static void OnClose(string source) { }
}
