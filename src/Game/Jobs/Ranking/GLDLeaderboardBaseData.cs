namespace Game.Jobs;

/// <summary>Anybody in the ranking.</summary>
public class GLDLeaderboardBaseData
{
    /// <summary>The name shown.</summary>
    public string RoleId = "";
}
