using Engine;

namespace Zelvora.Scenes;

/// <summary>Says how the camera of a scene may be moved.</summary>
public sealed class CameraMovementData : Component
{
    [Setting] public Camera? contentCamera;
    [Setting] public Transform? cameraTransform;
    [Setting] public bool allowHorizontalMove;
    [Setting] public bool allowVerticalMove;
}
