namespace Zelvora.Platform;

/// <summary>How it went when the device's layer was offered a moment of the game.</summary>
/// <param name="sourceAssigned">Somebody took the moment.</param>
/// <param name="success">It was shown, or closed normally.</param>
/// <param name="playsMusic">It brings its own sound.</param>
/// <param name="message">Why it failed.</param>
public readonly record struct LocationResult(
    ApplicationLocation location, bool sourceAssigned, bool success, bool playsMusic = false, string? message = null)
{
    /// <param name="attributes">See <see cref="LocationMgrAttributes"/>.</param>
    public static LocationResult From(string name, bool success, long attributes) => new(
        ApplicationLocation.NameToEvent(name), (attributes & LocationMgrAttributes.LOCATION_MGR_ATTR_SOURCE_EXIST) != 0, success,
        (attributes & LocationMgrAttributes.LOCATION_MGR_ATTR_PLAYING_MUSIC) != 0);
}
