namespace Zelvora.Platform;

/// <summary>The names are sent to the server.</summary>
public enum SocialNetwork
{
    NoNetwork = 0,
    Facebook = 1,
    GameCenter = 2,
    PlayServices = 3,
}
