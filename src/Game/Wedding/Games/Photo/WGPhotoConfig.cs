namespace Game.Wedding;

/// <summary>What belongs to each arrangement of people.</summary>
public static class WGPhotoConfig
{
    /// <summary>Counts the people; clips and animators carry it in their names.</summary>
    public static string GetAnimationString(WGPhotoType type) => Of(type).Name;

    /// <summary>How many groomsmen.</summary>
    public static int GetBoyCount(WGPhotoType type) => Of(type).Boys;

    /// <summary>How many bridesmaids.</summary>
    public static int GetGirlCount(WGPhotoType type) => Of(type).Girls;

    public static int GetPoseCount(WGPhotoType type) => Of(type).Poses;

    /// <summary>How many poses the player may choose from.</summary>
    public static int GetPoseCount(PhotoType type) =>
        Enum.GetValues<WGPhotoType>().Where(t => KindOf(t) == type).Sum(GetPoseCount);

    public static PhotoType KindOf(WGPhotoType type) => type == WGPhotoType.Type_02 ? PhotoType.Double : PhotoType.Friends;

    private static (string Name, int Boys, int Girls, int Poses) Of(WGPhotoType type) => type switch
    {
        WGPhotoType.Type_02 => ("002", 0, 0, 3),
        WGPhotoType.Type_0104 => ("005", 4, 0, 1),
        WGPhotoType.Type_0204 => ("005", 0, 4, 1),
        WGPhotoType.Type_06 => ("006", 2, 2, 2),
        _ => ("", 0, 0, 1),
    };
}
