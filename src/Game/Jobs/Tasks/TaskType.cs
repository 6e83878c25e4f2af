namespace Game.Jobs;

/// <summary>The tasks of a wedding job. 1 to 8 have a scene, 9 to 12 a pop-up of the office.</summary>
public enum TaskType
{
    None = 0,
    BeautyArtist = 1,
    BeautyArtist_boy = 2,
    BestMan = 3,
    Bridesmaids = 4,
    BridalSaloon = 5,
    GroomSaloon = 6,
    Spa = 7,
    Spa_boy = 8,
    Cake = 9,
    Venue = 10,
    DJs = 11,
    ThanksCard = 12,
}
