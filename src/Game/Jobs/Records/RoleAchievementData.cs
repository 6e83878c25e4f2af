namespace Game.Jobs;

/// <summary>The locks whose opening the player has seen.</summary>
public sealed class RoleAchievementData
{
    public List<string> buttonLevelData = [];
}
