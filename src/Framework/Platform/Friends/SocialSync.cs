namespace Zelvora.Platform;

/// <summary>Tells the game server which accounts the player has, and brings what it knows of them and of their friends.</summary>
public sealed class SocialSync : ISocialSync
{
    /// <summary>Answers by signals, later.</summary>
    public void ConnectToNetwork(SocialConnectData data) { }

    /// <summary>Makes another player of the server the one who plays here.</summary>
    /// <param name="playerId">"0" begins anew.</param>
    public void SwitchUser(string playerId) { }

    public void RefreshRelationships() { }

    public void RefreshRelationsScores(string levelConfigId) { }
}
