namespace Lumora.App;

/// <summary>The game's scenes; each scene's name equals its member's.</summary>
public enum LumoSceneID
{
    None = 0,
    CoverPage = 1,
    Map = 2,
    DressUp = 3,
    Vowstep = 4,
    Spa = 5,
    MakeUp = 6,
    DressUpSecondary = 7,
    WeddingPhoto = 8,
    WeddingFlower = 9,
    WeddingGuessing = 10,
    Intro = 11,
}
