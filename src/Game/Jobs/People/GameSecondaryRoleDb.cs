namespace Game.Jobs;

/// <summary>Who stands beside the couple.</summary>
public sealed class GameSecondaryRoleDb
{
    public GameRoleDB GroomsmanData = new();
    public GameRoleDB BridesmaidData = new();
}
