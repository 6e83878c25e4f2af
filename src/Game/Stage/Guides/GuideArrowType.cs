namespace Game.Stage;

/// <summary>On which side of its goal an arrow stands.</summary>
public enum GuideArrowType
{
    Left = 0,
    Right = 1,
    Up = 2,
    Down = 3,
}
