/*
 * Stands in where there is no social network: each method only writes a debug line, and no
 * property is ever set. The flags therefore stay false and the texts null, even after Init or
 * Login, and callers must cope with that.
 */
using System.Runtime.CompilerServices;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Belongs to no network; what is asked for stands in the log.</summary>
public sealed class NullSocialNetworkProvider : ISocialNetworkService
{
    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn { get; private set; }

    public string? UserId { get; private set; }

    public string? AppId { get; private set; }

    public string? UserToken { get; private set; }

    public string? UserName { get; private set; }

    public string? Email { get; private set; }

    public string? PhotoUrl { get; private set; }

    public void Init() => Tell();

    public void Login() => Tell();

    public void Logout() => Tell();

    public void GetFriendList() => Tell();

    public void Publish() => Tell();

    public void RequestPhoto(string id, int width, int height) => Tell();

    public void FacebookNotificationRequest(string message, string title, string data, IReadOnlyList<string> recepient) => Tell("RecommendToFriends");

    public void GetPermissions() => Tell();

    public void InviteFriends() => Tell();

    /// <summary>
    /// The compiler fills in the calling method's name, so Login logs "Login". An argument given
    /// explicitly replaces it, as FacebookNotificationRequest does.
    /// </summary>
    private static void Tell([CallerMemberName] string message = "") => CoreLogger.LogDebug("NullSocialNetworkProvider", message);
}
