using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The soft spot under a person. It follows the root bone along the ground.</summary>
public sealed class LumoRoleShadow : Component
{
    public const string TemplatePath = "role/role_shadow";

    /// <summary>Between the floor and what lies on it.</summary>
    private const float GroundHeight = 0.01f;

    private const int Queue = 3001;

    /// <summary>Without it the shadow stays below its parent.</summary>
    public Transform? FollowTarget { get; set; }

    /// <summary>The height in the person's own space at which the shadow lies.</summary>
    public float FollowFreezeY { get; private set; } = GroundHeight;

    public void EnableFollowFreezeY(float freezePos) => FollowFreezeY = freezePos;

    public override void OnAfterFrame()
    {
        var place = FollowTarget is { Object.IsDestroyed: false } && Transform.Parent is { } parent ? parent.ToLocal(FollowTarget.Position) : Vector3.Zero;
        Transform.LocalPosition = place with { Y = FollowFreezeY };
    }

    internal static SceneObject MakeTemplate()
    {
        var shadow = new SceneObject("role_shadow");
        shadow.Transform.LocalScale = new Vector3(1.2f, 1, 1);
        shadow.Add<MeshRenderer>(static r =>
        {
            r.Mesh = Shapes.Ground;
            r.SharedMaterial = new Material("Shadow") { Queue = Queue, Color = Color.Hex("#5A3556").WithAlpha(0.45f) };
        });
        shadow.Add<LumoRoleShadow>();
        return shadow;
    }
}
