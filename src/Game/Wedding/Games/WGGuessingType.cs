namespace Game.Wedding;

/// <summary>What a hand shows.</summary>
public enum WGGuessingType
{
    Scissors = 0,
    Rock = 1,
    Paper = 2,
}

public static class WGGuessingTypeExtensions
{
    /// <summary>Of the hand's picture.</summary>
    public static int GetIndex(this WGGuessingType type) => type switch
    {
        WGGuessingType.Paper => 2,
        WGGuessingType.Rock => 1,
        _ => 0,
    };
}
