namespace Zelvora.ZVPlugins;

/// <summary>What the player, or a parent, has allowed adverts to know.</summary>
public enum ConsentType
{
    /// <summary>Not asked yet.</summary>
    UA = 0,

    /// <summary>Adverts that know nothing.</summary>
    NPA = 1,

    /// <summary>Adverts that know the player.</summary>
    PA = 2,

    /// <summary>Nobody needs to ask here.</summary>
    NE = 3,

    UNKNOWN = 4,
}

/// <summary>How consent has to be asked for where the player is.</summary>
public enum ConsentFormType
{
    NONE = 0,
    ANY = 1,
    NO_PURCHASE = 2,
}

/// <summary>For whom the game is, by the player's age and country.</summary>
public enum AudienceMode
{
    NON_CHILDREN = 0,
    CHILDREN = 1,
    MIXED_NON_CHILDREN = 2,
    MIXED_CHILDREN = 3,

    /// <summary>Both, and nobody has asked this player yet.</summary>
    MIXED_UNKNOWN = 4,
}

/// <summary>Where the player is, as far as laws on consent care.</summary>
public enum Locations
{
    Unknown = 0,
    EuropeanUnion = 1,
    USA = 2,
}
