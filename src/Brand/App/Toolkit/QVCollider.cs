using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// What a camera's ray through a point of the screen meets; without a camera it is the scene's, without a point the pointer's. A test
/// of one collider ignores what stands before it. No hit has no collider.
/// </summary>
public static class QVCollider
{
    private const float SceneReach = 100, CameraReach = 1000;

    private static Vector3 Touch => new(Input.Pointer, 0);

    public static RayHit GetTouchHit() => First(LumoRay.RayByScreenPos(Touch));

    /// <param name="point">Shares of the screen.</param>
    public static RayHit GetTouchHit(Vector3 point) => First(LumoRay.RayByViewPort(point));

    public static RayHit GetColliderHit(Collider collider, Vector3 point) => Meet(collider, LumoRay.RayByScreenPos(point), SceneReach);

    public static RayHit GetColliderHit(Camera camera, Collider collider, Vector3 point) =>
        Meet(collider, LumoRay.RayByScreenPos(camera, point), CameraReach);

    /// <summary>Zero when the ray misses.</summary>
    public static Vector3 GetColliderPos(Collider collider, Vector3 point) => GetColliderHit(collider, point).Point;

    /// <inheritdoc cref="GetColliderPos(Collider, Vector3)"/>
    public static Vector3 GetColliderPos(Camera camera, Collider collider, Vector3 point) => GetColliderHit(camera, collider, point).Point;

    public static bool GetHitEnable(Collider collider, Vector3 point, Camera camera) => IsTouchCollider(camera, collider, point);

    public static bool GetHitEnable(Collider collider, Vector3 point) => Meets(collider, LumoRay.RayByScreenPos(point), CameraReach);

    public static bool IsTouchCollider(Camera camera, Collider collider) => IsTouchCollider(camera, collider, Touch);

    public static bool IsTouchCollider(Camera camera, Collider collider, Vector3 point) =>
        Meets(collider, LumoRay.RayByScreenPos(camera, point), CameraReach);

    /// <summary>Whether a collider of the interface covers a place of the interface, as far as 100 units before or behind it.</summary>
    public static bool IsTouchUICollider(Collider collider, Vector3 position) =>
        Meets(collider, new Ray(position + Vector3.UnitZ * 100, -Vector3.UnitZ), 200);

    /// <summary>Everything behind a point, in no order.</summary>
    public static List<RayHit> GetHitList(Vector3 point) => Colliders.RaycastAll(LumoRay.RayByScreenPos(point), CameraReach);

    /// <summary>Only objects with such a component.</summary>
    public static List<RayHit> GetHitList<T>(Vector3 point) where T : class => GetHitList(point).FindAll(static hit => hit.Object.Get<T>() is not null);

    public static T? GetComponent<T>(Camera camera, Vector3 point) where T : class =>
        LumoRay.Raycast(LumoRay.RayByScreenPos(camera, point), SceneReach)?.Get<T>();

    public static List<T> GetComponents<T>(Camera camera, Vector3 point) where T : class =>
        [.. Colliders.RaycastAll(LumoRay.RayByScreenPos(camera, point), CameraReach).Select(static hit => hit.Object.Get<T>()).OfType<T>()];

    private static RayHit First(Ray ray) => Colliders.Raycast(ray, out var hit) ? hit : default;

    private static RayHit Meet(Collider collider, Ray ray, float reach) => collider.Raycast(ray, out var hit, reach) ? hit : default;

    private static bool Meets(Collider collider, Ray ray, float reach) => collider.Raycast(ray, out _, reach);
}
