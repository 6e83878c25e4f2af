using Engine;

namespace Zelvora.Platform;

public sealed class PublishingAndroidPermissionsWrapper : IAndroidPermissionWrapper
{
    public bool IsPermissionGranted(string permission) => false;

    public bool ShouldShowRequestPermissionRationale(string permission) => false;

    public Promise<PermissionRequestResult> RequestPermissions(IReadOnlyList<string> permissions) => new();
}
