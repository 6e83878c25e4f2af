using System.Numerics;

namespace Engine;

/// <summary>Where a ray met a collider. Texture points are known for mesh colliders only.</summary>
public readonly record struct RayHit(
    Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TexturePoint = default, Vector2 SecondTexturePoint = default)
{
    public SceneObject Object => Collider.Object;

    /// <summary>How many texture units a metre covers there, along each axis of the texture: for brushes of a true size.</summary>
    public Vector2 TextureSpread { get; init; }
}
