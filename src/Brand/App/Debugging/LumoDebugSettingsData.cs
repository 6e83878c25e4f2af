using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>Switches for those who test the game. Only a build with the symbol <see cref="GLOBAL_DEBUG_SYMBOL"/> obeys them; in any other all are off.</summary>
public sealed class LumoDebugSettingsData
{
    public const string GLOBAL_DEBUG_SYMBOL = "LUMO_DEBUG";

#if LUMO_DEBUG
    private const bool Obeys = true;
#else
    private const bool Obeys = false;
#endif

    private static LumoDebugSettingsData? _instance;

    private readonly HashSet<string> _on = [nameof(IsGlobalEnabled)];
    private readonly LumoOptionalVector2Property _hud = new();

    static LumoDebugSettingsData() => Host.OnReset(static () => _instance = null);

    public static LumoDebugSettingsData Instance => _instance ??= new LumoDebugSettingsData();

    /// <summary>Seconds.</summary>
    public float VirtualODRDownloadTime { get; set; } = 1;

    public bool IsResourceLogEnabled { get => Read(nameof(IsResourceLogEnabled)); set => Store(nameof(IsResourceLogEnabled), value); }
    public bool IsGlobalEnabled { get => Read(nameof(IsGlobalEnabled)); set => Store(nameof(IsGlobalEnabled), value); }
    public bool IsGodModeEnabled { get => Read(nameof(IsGodModeEnabled)); set => Store(nameof(IsGodModeEnabled), value); }

    /// <summary>Asks whether a gift is open instead of letting the tester wait for it.</summary>
    public bool IsSkipRVPopupEnabled { get => Read(nameof(IsSkipRVPopupEnabled)); set => Store(nameof(IsSkipRVPopupEnabled), value); }
    public bool IsNotificationTestModeEnabled { get => Read(nameof(IsNotificationTestModeEnabled)); set => Store(nameof(IsNotificationTestModeEnabled), value); }
    public bool IsSkipInterstitialEnabled { get => Read(nameof(IsSkipInterstitialEnabled)); set => Store(nameof(IsSkipInterstitialEnabled), value); }
    public bool IsDebugStoreMode { get => Read(nameof(IsDebugStoreMode)); set => Store(nameof(IsDebugStoreMode), value); }
    public bool IsFlurryLogEnabled { get => Read(nameof(IsFlurryLogEnabled)); set => Store(nameof(IsFlurryLogEnabled), value); }
    public bool IsDebugLogEnabled { get => Read(nameof(IsDebugLogEnabled)); set => Store(nameof(IsDebugLogEnabled), value); }

    public bool IsFPSHudEnabled { get => Obeys && _hud.Used; set => _hud.Used = value; }

    /// <summary>Where the frame rate stands, as shares of the screen.</summary>
    public Vector2 FPSHudStartPos { get => _hud.Value; set => _hud.Value = value; }

    private bool Read(string name) => Obeys && _on.Contains(name);

    private void Store(string name, bool isOn)
    {
        if (isOn) _on.Add(name);
        else _on.Remove(name);
    }
}
