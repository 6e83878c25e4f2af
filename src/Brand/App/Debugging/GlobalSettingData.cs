using Engine;

namespace Lumora.App;

/// <summary>What is said about the builds of this game. The running game doesn't read it.</summary>
public sealed class GlobalSettingData
{
    private static GlobalSettingData? _instance;

    static GlobalSettingData() => Host.OnReset(static () => _instance = null);

    /// <summary>None as long as no resource of this name is there.</summary>
    public static GlobalSettingData? Instance => _instance ??= Resources.TryLoad<GlobalSettingData>(nameof(GlobalSettingData));

    public bool isDebugMode { get; set; }

    public List<MultiPlatformItem> allPlatformItems { get; set; } =
        [new(MultiPlatformType.iOS), new(MultiPlatformType.GooglePlay), new(MultiPlatformType.Amazon)];
}

public enum MultiPlatformType
{
    iOS = 0,
    GooglePlay = 1,
    Amazon = 2,
}

/// <summary>A store that the game is built for.</summary>
public sealed record MultiPlatformItem(MultiPlatformType type);
