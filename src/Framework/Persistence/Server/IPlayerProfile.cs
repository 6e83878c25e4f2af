namespace Zelvora.Persistence;

/// <summary>How the player wants to be known, for requests that tell it.</summary>
public interface IPlayerProfile
{
    string? GetPlayerName();

    /// <summary>A copy.</summary>
    AssetData GetProfileImage();
}
