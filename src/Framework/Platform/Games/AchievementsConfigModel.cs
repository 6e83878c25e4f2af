using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Which achievement of the platform stands for one of the game's.</summary>
public sealed class AchievementsConfigModel : ConfigModel<AchievementsConfigData>
{
    public AchievementsConfigModel() => _shortLoadLog = true;

    /// <summary>By the game's name for it; empty when the platform has none.</summary>
    public string GetAchievementId(string name) =>
        Configs.FirstOrDefault(c => c.name == name && GameStore.IsHere(c.store))?.achievementId ?? "";
}

public sealed class AchievementsConfigData : IConfigData
{
    public string id = "";

    /// <summary>The game's name for it.</summary>
    public string name = "";

    /// <summary>The platform's.</summary>
    public string achievementId = "";

    public int progress;

    /// <summary>"google", "ios" or "all".</summary>
    public string store = "";

    public string GetTableName() => "achievement_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"{{ Achievement: id:{id} name:{name} achievementId:{achievementId}progress:{progress} store:{store}}}";
}
