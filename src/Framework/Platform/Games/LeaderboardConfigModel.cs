using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Which leaderboard of the platform stands for one of the game's.</summary>
public sealed class LeaderboardConfigModel : ConfigModel<LeaderboardConfigData>
{
    /// <summary>By the game's name for it; empty when the platform has none.</summary>
    public string GetLeaderboardId(string name) =>
        Configs.FirstOrDefault(c => c.name == name && GameStore.IsHere(c.store))?.leaderboardId ?? "";
}

public sealed class LeaderboardConfigData : IConfigData
{
    public string id = "";

    /// <summary>The game's name for it.</summary>
    public string name = "";

    /// <summary>The platform's.</summary>
    public string leaderboardId = "";

    /// <summary>"google", "ios" or "all".</summary>
    public string store = "";

    public string GetTableName() => "leaderboard_config";

    public string GetId() => id;

    public string ToLogString() => $"{{ LeaderboardConfigData: id:{id} name:{name} leaderboardId:{leaderboardId} store:{store}}}";
}
