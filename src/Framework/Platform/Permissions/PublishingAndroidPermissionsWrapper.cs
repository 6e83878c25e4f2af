/*
 * Turns the event-based AndroidPermissionsWrapper into direct answers and a promise. Each call
 * fetches Instance anew, so a device that couldn't be reached before is tried again. Without a
 * wrapper, both questions give false and a request resolves at once with an empty result.
 */
using Engine;

namespace Zelvora.Platform;

public sealed class PublishingAndroidPermissionsWrapper : IAndroidPermissionWrapper
{
    private const string Tag = "PublishingAndroidPermissionsWrapper";

    public bool IsPermissionGranted(string permission)
    {
        Log.Debug($"{Tag}: IsPermissionGranted :{permission}");
        return AndroidPermissionsWrapper.Instance?.CheckSelfPermission(permission) ?? false;
    }

    public bool ShouldShowRequestPermissionRationale(string permission)
    {
        Log.Debug($"{Tag}: ShouldShowRequestPermissionRationale :{permission}");
        return AndroidPermissionsWrapper.Instance?.ShouldShowRequestPermissionRationale(permission) ?? false;
    }

    /// <summary>Only an answer that names one of the permissions is theirs. Where nobody can be asked, nothing is granted.</summary>
    public Promise<PermissionRequestResult> RequestPermissions(IReadOnlyList<string> permissions)
    {
        Log.Debug($"{Tag}: RequestPermissions: {string.Join(", ", permissions)}");
        if (AndroidPermissionsWrapper.Instance is not { } wrapper) return Promise<PermissionRequestResult>.Resolved(PermissionRequestResult.Create([], []));
        var answered = new Promise<PermissionRequestResult>();
        // Subscribed before the request goes out, so that no answer can come unheard.
        wrapper.OnRequestPermissionsResultEvent += OnResult;
        wrapper.RequestPermissions(permissions);
        return answered;

        void OnResult(IReadOnlyList<string> names, IReadOnlyList<bool> flags)
        {
            // The event is shared by all requests. After asking for A and B, an answer that names
            // just C is passed over, while one with B and C resolves with both of its entries. An
            // empty request takes the first answer that comes.
            if (permissions.Count > 0 && !names.Any(permissions.Contains)) return;
            // Leaves the event first, so the promise is resolved once.
            wrapper.OnRequestPermissionsResultEvent -= OnResult;
            answered.Resolve(PermissionRequestResult.Create(names, flags));
        }
    }
}
