namespace Game.Jobs;

/// <summary>The parts of a cake's design; the values are places in <see cref="CakeData.saveData"/>.</summary>
public enum CakeCategory
{
    Shape = 0,
    Color = 1,
    Decoration_2D = 2,
    Decoration_3D = 3,
    Ribbon = 4,
    Top = 5,
}
