using Engine;

namespace Zelvora.Platform;

/// <summary>What the device's system allows the game.</summary>
public interface IAndroidPermissionWrapper
{
    bool IsPermissionGranted(string permission);

    /// <summary>The player has refused once and should hear first why the game asks.</summary>
    bool ShouldShowRequestPermissionRationale(string permission);

    Promise<PermissionRequestResult> RequestPermissions(IReadOnlyList<string> permissions);
}
