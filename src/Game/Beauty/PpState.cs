namespace Game.Beauty;

/// <summary>Where the two people stand who get ready together.</summary>
public enum PpState
{
    Middle = 0,
    Right = 1,
    Left = 2,
    NotMiddle = 3,
}
