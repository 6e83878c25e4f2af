using System.Text.Json;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Switches of the framework. A recipe or a JSON text, the framework resource "SdkSettingsData", may change their defaults.</summary>
public sealed class SdkSettingsData
{
    /// <summary>Where a project keeps what is its own; tools may ask.</summary>
    public const string GAME_SPECIFIC_PATH = "Assets/_Game/Zelvora", GAME_SPECIFIC_RES = GAME_SPECIFIC_PATH + "/Resources";

    private static SdkSettingsData? _instance;

    static SdkSettingsData() => Host.OnReset(static () => _instance = null);

    /// <summary>The stored settings, read at the first use.</summary>
    public static SdkSettingsData Instance => _instance ?? Load();

    /// <summary>False keeps the synchronisation from the server while the game is made.</summary>
    public bool IsConnectionEnabled { get; set; } = true;

    public bool SocialScoreRefreshCoolDownEnabled { get; set; } = true;

    public bool IsDebugEnabled { get; set; } = true;

    public bool IsRewardSystemEnabled { get; set; } = true;

    public bool isEventSystemEnabled { get; set; } = true;

    /// <summary>Lets the kernel write its Info and Debug lines; see <see cref="CoreLogger.Enabled"/>.</summary>
    public bool IsCoreLoggerEnabled
    {
        get;
        set => CoreLogger.Enabled = field = value;
    }

    public bool IsShowingSessionStartInEditor { get; set; }

    public override string ToString() => $"isConnectionEnabled:{IsConnectionEnabled}";

    /// <summary>Changes hold for this run only.</summary>
    public void Save() { }

    internal static SdkSettingsData Load()
    {
        _instance = Read();
        // A recipe's record keeps what an earlier start switched.
        CoreLogger.Enabled = _instance.IsCoreLoggerEnabled;
        return _instance;
    }

    private static SdkSettingsData Read()
    {
        if (FrameworkResources.LoadAll<SdkSettingsData>(nameof(SdkSettingsData)) is [var made, ..]) return made;
        try
        {
            if (FrameworkResources.LoadAll<TextResource>(nameof(SdkSettingsData)) is [var text, ..])
                return JsonMapper.FromJson<SdkSettingsData>(text.Text) ?? new SdkSettingsData();
        }
        catch (JsonException e)
        {
            Log.Error($"The framework's settings can't be read, the defaults hold: {e.Message}");
        }
        return new SdkSettingsData();
    }
}
