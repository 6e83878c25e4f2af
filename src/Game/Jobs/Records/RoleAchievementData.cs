namespace Game.Jobs;

/// <summary>The locks whose opening the player has seen.</summary>
public sealed class RoleAchievementData
{
    public GameAchievementData buttonLevelData = new();

    public void Init() => buttonLevelData = new();
}
