namespace Game.Wedding;

/// <summary>Who is in the photograph.</summary>
public enum WGPhotoType
{
    /// <summary>Bride and groom.</summary>
    Type_02 = 0,

    /// <summary>The bride with four groomsmen.</summary>
    Type_0104 = 1,

    /// <summary>The groom with four bridesmaids.</summary>
    Type_0204 = 2,

    /// <summary>Bride and groom, two groomsmen and two bridesmaids.</summary>
    Type_06 = 3,
}
