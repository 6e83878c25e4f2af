namespace Lumora.App;

/// <summary>The group of a comparison that the player belongs to.</summary>
public enum GPType
{
    None = 0,
    Test_A = 1,
    Test_B = 2,
}
