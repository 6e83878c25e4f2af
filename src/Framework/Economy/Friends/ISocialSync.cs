namespace Zelvora.Platform;

/// <summary>Asks the game server for news of the player's friends.</summary>
public interface ISocialSync
{
    void RefreshRelationships();

    /// <summary>Their best scores in one level.</summary>
    void RefreshRelationsScores(string levelConfigId);
}
