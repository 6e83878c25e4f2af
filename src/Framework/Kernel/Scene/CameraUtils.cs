using System.Numerics;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// A rectangle of the world that a camera mustn't leave: X of the left and right limits, Y of the upper and lower ones, and for each the
/// depth at which it lies.
/// </summary>
public record struct Edges(Vector3 left, Vector3 right, Vector3 top, Vector3 bottom);

/// <summary>Copies of cameras, and how far a camera that looks along -Z sees. Half sizes reach from the middle of its picture to the edge.</summary>
public static class CameraUtils
{
    /// <summary>A copy of the camera's whole object, with all below it.</summary>
    public static Camera CloneCamera(Camera camera)
    {
        var clone = SceneObject.Instantiate(camera);
        CopyView(camera, clone);
        clone.Object.Name = $"{camera.Name}_clone";
        return clone;
    }

    /// <summary>Place and lens.</summary>
    internal static void CopyView(Camera from, Camera to)
    {
        (to.Transform.Position, to.Transform.Rotation) = (from.Transform.Position, from.Transform.Rotation);
        (to.IsOrthographic, to.OrthographicSize, to.FieldOfView) = (from.IsOrthographic, from.OrthographicSize, from.FieldOfView);
        (to.NearPlane, to.FarPlane, to.OwnView, to.OwnProjection) = (from.NearPlane, from.FarPlane, from.OwnView, from.OwnProjection);
    }

    public static List<Camera> CloneCameras(IEnumerable<Camera> cameras) => [.. cameras.Select(CloneCamera)];

    public static Camera CloneMainCamera() => CloneCamera(MainCamera);

    internal static Camera MainCamera => Camera.Main ?? throw new InvalidOperationException("There is no camera");

    /// <summary>Half the size of what the camera sees at a depth of the world.</summary>
    /// <param name="camera">Whose picture.</param>
    /// <param name="targetZ">The depth.</param>
    /// <param name="cameraZ">As if the camera stood there; infinity for where it stands.</param>
    public static Vector3 GetViewportCenterInWorldPoint(Camera camera, float targetZ, float cameraZ = float.PositiveInfinity)
    {
        var distance = (float.IsPositiveInfinity(cameraZ) ? camera.Transform.Position.Z : cameraZ) - targetZ;
        return (camera.ViewportToWorld(new Vector3(1, 1, distance)) - camera.ViewportToWorld(new Vector3(0, 0, distance))) / 2;
    }

    /// <summary>Half the size of what the whole screen shows of the plane z = 0.</summary>
    public static Vector3 GetScreenCenterInWorldPoint(Camera camera)
    {
        var distance = camera.Transform.Position.Z;
        return (camera.ScreenToWorld(new Vector3(Host.Platform.ScreenSize, distance)) - camera.ScreenToWorld(new Vector3(0, 0, distance))) / 2;
    }

    /// <summary>Where the camera stands when its picture ends at the limit.</summary>
    public static float GetLeftMostCameraPosInScene(Camera camera, Vector3 leftEdge, float cameraPosition) =>
        leftEdge.X + GetViewportCenterInWorldPoint(camera, leftEdge.Z, cameraPosition).X;

    /// <inheritdoc cref="GetLeftMostCameraPosInScene"/>
    public static float GetRightMostCameraPosInScene(Camera camera, Vector3 rightEdge, float cameraPosition) =>
        rightEdge.X - GetViewportCenterInWorldPoint(camera, rightEdge.Z, cameraPosition).X;

    /// <inheritdoc cref="GetLeftMostCameraPosInScene"/>
    public static float GetTopMostCameraPosInScene(Camera camera, Vector3 topEdge, float cameraPosition) =>
        topEdge.Y - GetViewportCenterInWorldPoint(camera, topEdge.Z, cameraPosition).Y;

    /// <inheritdoc cref="GetLeftMostCameraPosInScene"/>
    public static float GetBottomMostCameraPosInScene(Camera camera, Vector3 bottomEdge, float cameraPosition) =>
        bottomEdge.Y + GetViewportCenterInWorldPoint(camera, bottomEdge.Z, cameraPosition).Y;

    /// <summary>The nearest point from which the camera sees nothing beyond the limits; too narrow ones it passes at the right and above.</summary>
    public static Vector2 GetAdjustedWorldCenterPoint(Camera camera, Edges rect, float x, float y)
    {
        const float own = float.PositiveInfinity;
        return new Vector2(
            Between(x, GetLeftMostCameraPosInScene(camera, rect.left, own), GetRightMostCameraPosInScene(camera, rect.right, own)),
            Between(y, GetBottomMostCameraPosInScene(camera, rect.bottom, own), GetTopMostCameraPosInScene(camera, rect.top, own)));
    }

    /// <summary>Brings the camera, or what carries it, back between the limits.</summary>
    public static void FixCameraToBoundries(Camera camera, Transform cameraTransform, Edges bounds, bool allowHorizontalMove, bool allowVerticalMove)
    {
        var place = cameraTransform.Position;
        var allowed = GetAdjustedWorldCenterPoint(camera, bounds, place.X, place.Y);
        cameraTransform.Position = new Vector3(allowHorizontalMove ? allowed.X : place.X, allowVerticalMove ? allowed.Y : place.Y, place.Z);
    }

    /// <summary>The lower limit wins.</summary>
    private static float Between(float value, float low, float high) => value < low ? low : value > high ? high : value;
}
