using System.Numerics;

namespace Engine;

/// <summary>Moves the camera on its object to the leading virtual camera, softly when the lead changes. With none active it leaves the camera alone.</summary>
public sealed class CameraBrain : Component
{
    private VirtualCamera? _leader;
    private bool _hasLed;
    private float _age = float.MaxValue;
    private Vector3 _fromPosition;
    private Quaternion _fromRotation;
    private float _fromAngle, _fromNear;

    /// <summary>How long a change of the lead takes, in seconds.</summary>
    [Setting] public float DefaultBlend { get; set; } = 1;

    public override void OnAfterFrame()
    {
        var camera = Get<Camera>();
        var leader = VirtualCamera.Highest;
        if (camera is null) return;
        if (leader != _leader)
        {
            _leader = leader;
            _age = _hasLed ? 0 : float.MaxValue;
            (_fromPosition, _fromRotation) = (Transform.Position, Transform.Rotation);
            (_fromAngle, _fromNear) = (camera.FieldOfView, camera.NearPlane);
        }
        _hasLed = true;
        if (leader is null) return;
        if (_age < DefaultBlend) _age += Time.Delta;
        var share = _age >= DefaultBlend ? 1 : Easing.Of(Ease.InOutSine, _age / DefaultBlend);
        Transform.Rotation = Quaternion.Slerp(_fromRotation, leader.Transform.Rotation, share);
        Transform.Position = Vector3.Lerp(_fromPosition, leader.Transform.Position, share);
        camera.FieldOfView = float.Lerp(_fromAngle, leader.FieldOfView, share);
        camera.NearPlane = float.Lerp(_fromNear, leader.NearPlane, share);
    }
}
