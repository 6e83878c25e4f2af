using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Where sound, music and language are really kept: by those who act on them. <see cref="SettingsStateModel"/> asks and tells them, so that
/// there is one truth. As long as nobody keeps a setting, the stored record does.
/// </summary>
public static class KeptSettings
{
    static KeptSettings() => Host.OnReset(static () => (Sound, Music, Language) = (null, null, null));

    public static KeptSetting<bool>? Sound { get; set; }

    public static KeptSetting<bool>? Music { get; set; }

    /// <summary>As in "en" or "zh_hans".</summary>
    public static KeptSetting<string>? Language { get; set; }
}

public sealed record KeptSetting<T>(Func<T> Get, Action<T> Set);
