namespace Game.Wedding;

/// <summary>A pose to choose.</summary>
public sealed class WGPhotoItemData
{
    private const float FramesInSecond = 30;

    public WGPhotoType type;

    /// <summary>Of the pose among those of its type, from 1.</summary>
    public int index;

    /// <summary>Of the place that it is photographed from, from 1.</summary>
    public int sortIndex;

    /// <summary>Seconds from the beginning of the pose's clip until the shutter is pressed.</summary>
    public float GetShootTime() => (type, index) switch
    {
        (WGPhotoType.Type_02, 1) => 67,
        (WGPhotoType.Type_02, 2 or 3) => 50,
        (WGPhotoType.Type_0104, _) => 24,
        (WGPhotoType.Type_0204, _) => 43,
        (WGPhotoType.Type_06, 1) => 38,
        (WGPhotoType.Type_06, 2) => 50,
        _ => 30,
    } / FramesInSecond;
}
