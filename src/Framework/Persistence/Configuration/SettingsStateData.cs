namespace Zelvora.Persistence;

/// <summary>The player's own settings.</summary>
public sealed class SettingsStateData : IStateData
{
    public bool sound = true;
    public bool music = true;
    public bool vibration = true;
    public bool noAds;

    /// <summary>None until the player chose one.</summary>
    public string? language;

    public List<GenericPropertyData> properties = [];

    public string GetStateName() => "settingsState";
}
