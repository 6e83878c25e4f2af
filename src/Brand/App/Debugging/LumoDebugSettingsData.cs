using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// Switches for those who test the game, stored as the resource of this name. Only with the developers' flag are they obeyed: players' games
/// read all of them as off, whatever is stored.
/// </summary>
public sealed class LumoDebugSettingsData
{
    /// <summary>What builds with these switches are called.</summary>
    public const string GLOBAL_DEBUG_SYMBOL = "LUMO_DEBUG";

    private static LumoDebugSettingsData? _instance;

    private readonly LumoOptionalVector2Property _hud = new();

    static LumoDebugSettingsData() => Host.OnReset(static () => _instance = null);

    /// <summary>Read at the first use.</summary>
    public static LumoDebugSettingsData Instance =>
        _instance ??= Resources.TryLoad<LumoDebugSettingsData>(nameof(LumoDebugSettingsData)) ?? new LumoDebugSettingsData();

    private static bool Obeys => Host.Settings.IsDebug;

    /// <summary>Seconds.</summary>
    public float VirtualODRDownloadTime { get; set; } = 1;

    public bool IsResourceLogEnabled { get => Obeys && field; set; }
    public bool IsGlobalEnabled { get => Obeys && field; set; } = true;

    /// <summary>Shows buttons that undo what a player has done, or skip it.</summary>
    public bool IsGodModeEnabled { get => Obeys && field; set; }

    /// <summary>Asks whether a gift is open instead of letting the tester wait for it.</summary>
    public bool IsSkipRVPopupEnabled { get => Obeys && field; set; }
    public bool IsNotificationTestModeEnabled { get => Obeys && field; set; }
    public bool IsSkipInterstitialEnabled { get => Obeys && field; set; }

    /// <summary>Shows the consoles of tasks and weddings.</summary>
    public bool IsDebugStoreMode { get => Obeys && field; set; }
    public bool IsFlurryLogEnabled { get => Obeys && field; set; }
    public bool IsDebugLogEnabled { get => Obeys && field; set; }

    public bool IsFPSHudEnabled { get => Obeys && _hud.Used; set => _hud.Used = value; }

    /// <summary>Where the frame rate stands, as shares of the screen.</summary>
    public Vector2 FPSHudStartPos { get => _hud.Value; set => _hud.Value = value; }

    /// <summary>Changes hold for this run only.</summary>
    public void Save() { }
}
