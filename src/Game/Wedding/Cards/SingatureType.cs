namespace Game.Wedding;

/// <summary>How a card is signed.</summary>
public enum SingatureType
{
    /// <summary>In one line, the names first.</summary>
    NameLeft = 0,

    /// <summary>In one line, the day first.</summary>
    TimeLeft = 1,

    /// <summary>The names above the day.</summary>
    Up = 2,

    /// <summary>Each name in a line of its own, then the day.</summary>
    UpDown = 4,
}
