namespace Lumora.Content;

/// <summary>Waits for a gift to open.</summary>
public interface ILumoLockableStateControl
{
    /// <summary>What the gift is for.</summary>
    string GetRVKey();

    /// <summary>The player has stayed until the gift was open.</summary>
    void OnRvReleased();
}
