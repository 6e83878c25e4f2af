namespace Zelvora.Platform;

/// <summary>Bits that tell how a <see cref="LocationResult"/> came about.</summary>
public static class LocationMgrAttributes
{
    public const long LOCATION_MGR_ATTR_NO_SOURCE = 0;
    public const long LOCATION_MGR_ATTR_SOURCE_EXIST = 1;
    public const long LOCATION_MGR_ATTR_PLAYING_MUSIC = 2;
}
