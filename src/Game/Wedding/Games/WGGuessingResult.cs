namespace Game.Wedding;

/// <summary>Who has won; the other one gets the cake.</summary>
public enum WGGuessingResult
{
    Draw = 0,

    /// <summary>The groom.</summary>
    Left = 1,

    /// <summary>The bride, for whom the player chooses.</summary>
    Right = 2,
}
