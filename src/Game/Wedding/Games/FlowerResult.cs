namespace Game.Wedding;

/// <summary>How well the player timed the catch.</summary>
public enum FlowerResult
{
    Good,
    Perfect,
}
