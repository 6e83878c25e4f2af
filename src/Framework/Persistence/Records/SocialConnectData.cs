namespace Zelvora.Platform;

/// <summary>Who the player is on a network, for one attempt to tell the server.</summary>
public sealed class SocialConnectData
{
    public SocialNetwork network;
    public string email = "";
    public string photoUrl = "";
    public string userName = "";
    public string userId = "";

    /// <summary>A secret: never for the log.</summary>
    public string? userToken;

    /// <summary>No account of this network was stored before.</summary>
    public bool firstTimeConnect;

    /// <summary>The player has pressed a button for it.</summary>
    public bool initiatedByUser;
}
