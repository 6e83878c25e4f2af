namespace Zelvora.Persistence;

public enum SyncType
{
    /// <summary>Changes go out every few seconds.</summary>
    Continuous,

    /// <summary>Changes go out when asked.</summary>
    OnDemand,

    /// <summary>The game plays alone.</summary>
    Off,
}
