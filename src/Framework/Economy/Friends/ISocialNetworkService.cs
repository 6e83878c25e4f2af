namespace Zelvora.Platform;

/// <summary>A network of friends that the player may belong to.</summary>
public interface ISocialNetworkService
{
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    string? UserId { get; }

    string? AppId { get; }

    /// <summary>A secret: for the game server only, never for the log.</summary>
    string? UserToken { get; }

    string? UserName { get; }

    string? Email { get; }

    string? PhotoUrl { get; }

    void Init();

    void Login();

    void Logout();

    void GetFriendList();

    void Publish();

    void RequestPhoto(string id, int width, int height);

    void FacebookNotificationRequest(string message, string title, string data, IReadOnlyList<string> recepient);

    void GetPermissions();

    void InviteFriends();
}
