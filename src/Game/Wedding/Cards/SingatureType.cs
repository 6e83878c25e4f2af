namespace Game.Wedding;

/// <summary>How a card is signed.</summary>
public enum SingatureType
{
    /// <summary>In one line.</summary>
    NameLeft = 0,

    /// <summary>The names above the day.</summary>
    Up = 1,

    /// <summary>Each name in a line of its own, then the day.</summary>
    UpDown = 2,
}
