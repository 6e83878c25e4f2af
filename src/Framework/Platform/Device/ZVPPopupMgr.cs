namespace Zelvora.ZVPlugins;

/// <summary>Decides which of the device's pop-ups may show now.</summary>
public static class ZVPPopupMgr
{
    private static readonly DeviceService Service = new(nameof(ZVPPopupMgr), "getPopUpMgr");

    /// <param name="source">Who asks, like "RateUs".</param>
    public static bool ShouldShow(string source) => Service.Call<bool>("shouldShow", source);

    public static void OnShow(string source) => Service.Call("onShow", source);

    public static void OnClose(string source) => Service.Call("onClose", source);
}
