using System.Numerics;

namespace Engine;

/// <summary>Moves the camera on its object to the leading virtual camera, softly when the lead changes. With none active it leaves the camera alone.</summary>
public sealed class CameraBrain : Component
{
    private VirtualCamera? _leader;
    private bool _isCut = true;
    private float _age = float.MaxValue;
    private Vector3 _fromPosition;
    private Quaternion _fromRotation;
    private float _fromAngle, _fromNear, _zoom = 1;

    /// <summary>How long a change of the lead takes, in seconds.</summary>
    [Setting] public float DefaultBlend { get; set; } = 1;

    /// <summary>Whoever leads in the next picture has the camera at once, without a way there.</summary>
    /// <param name="zoom">Below 1 the new view begins nearer and opens softly.</param>
    public void Cut(float zoom = 1) => (_isCut, _zoom) = (true, zoom);

    public override void OnAfterFrame()
    {
        var camera = Get<Camera>();
        var leader = VirtualCamera.Highest;
        if (camera is null) return;
        if (leader != _leader || _isCut)
        {
            _leader = leader;
            (_fromPosition, _fromRotation) = (Transform.Position, Transform.Rotation);
            (_fromAngle, _fromNear, _age) = (camera.FieldOfView, camera.NearPlane, 0);
            if (_isCut && leader is not null)
            {
                (_fromPosition, _fromRotation) = (leader.Transform.Position, leader.Transform.Rotation);
                (_fromAngle, _fromNear) = (leader.FieldOfView * _zoom, leader.NearPlane);
                if (_zoom == 1) _age = float.MaxValue;
            }
            _isCut = false;
        }
        if (leader is null) return;
        if (_age < DefaultBlend) _age += Time.Delta;
        var share = _age >= DefaultBlend ? 1 : Easing.Of(Ease.InOutSine, _age / DefaultBlend);
        Transform.Rotation = Quaternion.Slerp(_fromRotation, leader.Transform.Rotation, share);
        Transform.Position = Vector3.Lerp(_fromPosition, leader.Transform.Position, share);
        camera.FieldOfView = float.Lerp(_fromAngle, leader.FieldOfView, share);
        camera.NearPlane = float.Lerp(_fromNear, leader.NearPlane, share);
    }
}
