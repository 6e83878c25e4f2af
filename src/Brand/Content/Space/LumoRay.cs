using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>
/// Rays of cameras and what they meet. Without a camera it is the main one; without a distance a camera's ray reaches as far as the
/// camera sees.
/// </summary>
public static class LumoRay
{
    private static Camera Main => Camera.Main ?? throw new InvalidOperationException("There is no camera");

    public static Ray RayByScreenPos(Camera camera, Vector3 screenPos) => camera.ScreenToRay(new Vector2(screenPos.X, screenPos.Y));

    public static Ray RayByScreenPos(Vector3 screenPos) => RayByScreenPos(Main, screenPos);

    /// <param name="camera">Whose ray.</param>
    /// <param name="viewportPos">Shares of what it shows.</param>
    public static Ray RayByViewPort(Camera camera, Vector3 viewportPos) => RayByScreenPos(camera, camera.ViewportToScreen(viewportPos));

    /// <inheritdoc cref="RayByViewPort(Camera, Vector3)"/>
    public static Ray RayByViewPort(Vector3 viewportPos) => RayByViewPort(Main, viewportPos);

    public static Ray RayByWorldPos(Camera camera, Vector3 worldPos)
    {
        var eye = camera.Transform.Position;
        return new Ray(eye, Vector3.Normalize(worldPos - eye));
    }

    public static Ray RayByWorldPos(Vector3 worldPos) => RayByWorldPos(Main, worldPos);

    public static bool RaycastByScreenPos(Camera camera, Vector3 screenPos, out RayHit hit, float? maxDistance = null, int layers = ~0) =>
        Colliders.Raycast(RayByScreenPos(camera, screenPos), out hit, maxDistance ?? camera.FarPlane, layers);

    public static bool RaycastByScreenPos(Vector3 screenPos, out RayHit hit, float? maxDistance = null, int layers = ~0) =>
        RaycastByScreenPos(Main, screenPos, out hit, maxDistance, layers);

    public static bool RaycastByViewPort(Camera camera, Vector3 viewportPos, out RayHit hit, float? maxDistance = null, int layers = ~0) =>
        Colliders.Raycast(RayByViewPort(camera, viewportPos), out hit, maxDistance ?? camera.FarPlane, layers);

    public static bool RaycastByViewPort(Vector3 viewportPos, out RayHit hit, float? maxDistance = null, int layers = ~0) =>
        RaycastByViewPort(Main, viewportPos, out hit, maxDistance, layers);

    public static Collider? RaycastByScreenPos(Camera camera, Vector3 screenPos, float? maxDistance = null, int layers = ~0) =>
        Raycast(RayByScreenPos(camera, screenPos), maxDistance ?? camera.FarPlane, layers);

    public static Collider? RaycastByScreenPos(Vector3 screenPos, float? maxDistance = null, int layers = ~0) =>
        RaycastByScreenPos(Main, screenPos, maxDistance, layers);

    public static Collider? RaycastByViewPort(Camera camera, Vector3 viewportPos, float? maxDistance = null, int layers = ~0) =>
        Raycast(RayByViewPort(camera, viewportPos), maxDistance ?? camera.FarPlane, layers);

    public static Collider? RaycastByViewPort(Vector3 viewportPos, float? maxDistance = null, int layers = ~0) =>
        RaycastByViewPort(Main, viewportPos, maxDistance, layers);

    public static Collider? RaycastByWorldPos(Camera camera, Vector3 worldPos, float? maxDistance = null, int layers = ~0) =>
        Raycast(RayByWorldPos(camera, worldPos), maxDistance ?? camera.FarPlane, layers);

    public static Collider? RaycastByWorldPos(Vector3 worldPos, float? maxDistance = null, int layers = ~0) =>
        RaycastByWorldPos(Main, worldPos, maxDistance, layers);

    public static Collider? Raycast(Ray ray, float maxDistance = float.PositiveInfinity, int layers = ~0) =>
        Colliders.Raycast(ray, out var hit, maxDistance, layers) ? hit.Collider : null;

    /// <summary>Where the ray has this x; it must not run along that plane.</summary>
    public static Vector3 GetWorldPosByX(Ray ray, float x) => ray.At((x - ray.Origin.X) / ray.Direction.X);

    /// <inheritdoc cref="GetWorldPosByX(Ray, float)"/>
    public static Vector3 GetWorldPosByX(Camera camera, Vector3 screenPos, float x) => GetWorldPosByX(RayByScreenPos(camera, screenPos), x);

    /// <inheritdoc cref="GetWorldPosByX(Ray, float)"/>
    public static Vector3 GetWorldPosByX(Vector3 screenPos, float x) => GetWorldPosByX(Main, screenPos, x);

    /// <summary>Where the ray has this y, as on a floor; it must not run along that plane.</summary>
    public static Vector3 GetWorldPosByY(Ray ray, float y) => ray.At((y - ray.Origin.Y) / ray.Direction.Y);

    /// <inheritdoc cref="GetWorldPosByY(Ray, float)"/>
    public static Vector3 GetWorldPosByY(Camera camera, Vector3 screenPos, float y) => GetWorldPosByY(RayByScreenPos(camera, screenPos), y);

    /// <inheritdoc cref="GetWorldPosByY(Ray, float)"/>
    public static Vector3 GetWorldPosByY(Vector3 screenPos, float y) => GetWorldPosByY(Main, screenPos, y);

    /// <summary>Where the ray has this z; it must not run along that plane.</summary>
    public static Vector3 GetWorldPosByZ(Ray ray, float z) => ray.At((z - ray.Origin.Z) / ray.Direction.Z);

    /// <inheritdoc cref="GetWorldPosByZ(Ray, float)"/>
    public static Vector3 GetWorldPosByZ(Camera camera, Vector3 screenPos, float z) => GetWorldPosByZ(RayByScreenPos(camera, screenPos), z);

    /// <inheritdoc cref="GetWorldPosByZ(Ray, float)"/>
    public static Vector3 GetWorldPosByZ(Vector3 screenPos, float z) => GetWorldPosByZ(Main, screenPos, z);

    /// <summary>Whether the ray meets an upright box: the target moves, turns and scales only the box's centre, not its size.</summary>
    public static bool IsRayInTargetBounds(Ray ray, Transform target, Bounds bounds)
    {
        var center = target.ToWorld(bounds.Center);
        return new Bounds(center - bounds.Size / 2, center + bounds.Size / 2).Meets(ray);
    }

    /// <summary>The place that another camera shows at the same point of the screen, as far before it as this one is before the first.</summary>
    public static Vector3 ConvertCameraPos(Vector3 worldPos, Camera from, Camera to) => to.ScreenToWorld(from.WorldToScreen(worldPos));
}
