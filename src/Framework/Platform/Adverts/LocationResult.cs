namespace Zelvora.Platform;

/// <summary>How it went when the device's layer was offered a moment of the game.</summary>
/// <param name="sourceAssigned">Somebody took the moment.</param>
/// <param name="success">It was shown, or closed normally.</param>
/// <param name="playsMusic">It brings its own sound.</param>
/// <param name="message">Why it failed.</param>
public readonly record struct LocationResult(
    ApplicationLocation location, bool sourceAssigned, bool success, bool playsMusic = false, string? message = null);
