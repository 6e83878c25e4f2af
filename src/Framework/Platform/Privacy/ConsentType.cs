namespace Zelvora.Platform;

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
