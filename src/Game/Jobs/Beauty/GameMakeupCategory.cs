namespace Game.Jobs;

/// <summary>What can be done to a face; the names are the keys by which jobs ask for them.</summary>
public enum GameMakeupCategory
{
    None = 0,
    Eyebrow = 1,
    Eyecolor = 2,
    Eyelash = 3,
    Eyeshadow = 4,
    Lipstick = 5,
    Painting = 6,
    Hair = 7,
    HairBoy = 8,
    Beard = 9,
    Moustache = 10,
    Bouquets = 11,
}
