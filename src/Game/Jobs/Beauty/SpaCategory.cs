namespace Game.Jobs;

/// <summary>The treatments of the spa; their names are the keys by which jobs ask for them.</summary>
public enum SpaCategory
{
    None = 0,
    Cleanser = 1,
    Mask = 2,
    Pimple = 3,
    Nosestrip = 4,
    Steam = 5,
    Pouch = 6,
    Concealer = 7,
    Perfume = 8,
    Cleanser_Boy = 9,
    Steam_Boy = 10,
    PimpleSwab = 20,
    Mix = 1001,
    Mix_Boy = 1002,
}
