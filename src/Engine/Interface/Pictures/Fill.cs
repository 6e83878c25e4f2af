namespace Engine;

/// <summary>From where a partly filled picture grows.</summary>
public enum Fill
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Like the hand of a clock, from the top.</summary>
    Radial,
}
