namespace Engine;

public enum ScrollMovement
{
    /// <summary>The content can be pulled over its end and swings back.</summary>
    Elastic,

    /// <summary>The content stops at its end.</summary>
    Clamped,
}
