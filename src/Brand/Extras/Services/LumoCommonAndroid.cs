using Engine;

namespace Lumora.App;

/// <summary>What a phone's system would be asked. A computer has no other apps to ask for, but a language.</summary>
public static class LumoCommonAndroid
{
    public static bool IsAppInstalled(string pAppPackageName) => false;

    /// <summary>Like "en-US".</summary>
    public static string GetCurrentLanguage() => Host.Platform.SystemLanguage.Replace('_', '-');
}
