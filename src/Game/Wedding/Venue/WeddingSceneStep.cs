namespace Game.Wedding;

/// <summary>What happens at a wedding, one after the other.</summary>
public enum WeddingSceneStep
{
    None = 0,

    /// <summary>The kiss.</summary>
    Opening = 1,

    /// <summary>The player chooses a dance's style,</summary>
    SelectType = 2,

    /// <summary>who dances it,</summary>
    SelectDancer = 3,

    /// <summary>and its moves.</summary>
    SelectStep = 4,
    Dance = 5,
    DanceEnd = 6,

    /// <summary>Photographs go onto the thank-you card.</summary>
    EditPhoto_Dance = 7,
    EditPhoto_Game = 8,
    Game = 9,
    Complete = 10,
}
