using System.Text.Json;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Switches of the framework. The framework resource "SdkSettingsData", a JSON text, may change their defaults.</summary>
public sealed class SdkSettingsData
{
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

    internal static SdkSettingsData Load()
    {
        try
        {
            if (GameApplication.LoadCascadingFrameworkResource<TextResource>(nameof(SdkSettingsData)) is [var text, ..])
                return _instance = JsonMapper.FromJson<SdkSettingsData>(text.Text) ?? new SdkSettingsData();
        }
        catch (JsonException e)
        {
            Log.Error($"The framework's settings can't be read, the defaults hold: {e.Message}");
        }
        return _instance = new SdkSettingsData();
    }
}
