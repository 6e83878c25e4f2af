namespace Zelvora.Platform;

/// <summary>Passes the first answer of the game service on as a signal.</summary>
public sealed class SocialServiceEvents
{
}
