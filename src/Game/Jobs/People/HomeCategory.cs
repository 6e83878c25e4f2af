namespace Game.Jobs;

/// <summary>What a person's appearance is picked from.</summary>
public enum HomeCategory
{
    Head = 0,
    SkinColor = 1,
    EyeSize = 2,
    FaceSize = 3,
    NoseSize = 4,
    MouthSize = 5,
    SkinColor_Boy = 6,
}
