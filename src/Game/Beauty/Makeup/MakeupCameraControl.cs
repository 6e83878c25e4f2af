using System.Collections;
using Engine;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>Looks at both beds, or closely at whoever is made up.</summary>
public sealed class MakeupCameraControl : Component
{
    [Setting] public VirtualCamera _girlCameraPos = null!;
    [Setting] public VirtualCamera _boyCameraPos = null!;
    [Setting] public VirtualCamera _cameraOriginPos = null!;

    /// <summary>Of a flight, in seconds.</summary>
    [Setting] public float _time = 1;

    private bool _isCameraMoving;

    private static CameraBrain Brain => Camera.Main!.Get<CameraBrain>()!;

    public bool InMove => _isCameraMoving;

    /// <summary>At once.</summary>
    public void SetCamera(RoleGender gender) => SetCameraPos(PoseOf(gender));

    /// <inheritdoc cref="SetCamera"/>
    public void SetCameraPos(VirtualCamera target)
    {
        Look(target);
        Brain.Cut();
    }

    /// <inheritdoc cref="CameraMove"/>
    public IEnumerator MoveCameraByRole(RoleGender gender) => CameraMove(PoseOf(gender));

    /// <summary>Ends when the camera is there; at once while it flies somewhere else.</summary>
    public IEnumerator CameraMove(VirtualCamera target)
    {
        if (_isCameraMoving) yield break;
        _isCameraMoving = true;
        Brain.DefaultBlend = _time;
        Look(target);
        yield return new WaitSeconds(_time);
        _isCameraMoving = false;
    }

    private VirtualCamera PoseOf(RoleGender gender) => gender switch
    {
        RoleGender.Female => _girlCameraPos,
        RoleGender.Male => _boyCameraPos,
        _ => _cameraOriginPos,
    };

    private void Look(VirtualCamera target)
    {
        foreach (var each in (ReadOnlySpan<VirtualCamera>)[_girlCameraPos, _boyCameraPos, _cameraOriginPos]) each.Object.SetActive(each == target);
    }
}
