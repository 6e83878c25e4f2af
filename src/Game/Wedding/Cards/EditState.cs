namespace Game.Wedding;

/// <summary>Whose photographs the card's editor offers.</summary>
public enum EditState
{
    /// <summary>Many small ones of the dance.</summary>
    Dance = 0,

    /// <summary>A few from a photographer, in pairs.</summary>
    Photo = 1,

    /// <summary>The large ones of a game, for a card that is full already.</summary>
    Game = 2,
}
