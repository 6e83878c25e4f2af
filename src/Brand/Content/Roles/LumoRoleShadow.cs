using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The soft spot under a person. It follows the root bone along the ground.</summary>
public sealed class LumoRoleShadow : Component
{
    public const string TemplatePath = "role/role_shadow";

    /// <summary>Without it the shadow takes its parent.</summary>
    public Transform? FollowTarget { get; set; }

    [Setting] public Vector3 FollowOffset { get; set; }

    /// <summary>The height at which it stays, whatever the target does. Between the floor and what lies on it.</summary>
    [Setting] internal float? PinnedHeight { get; set; } = 0.01f;

    /// <summary>Offset and height are those of the person's own space, not the world's.</summary>
    [Setting] public bool FollowInLocalSpace { get; set; } = true;

    [Setting] public Vector3 ShadowAngles { get; set; }

    [Setting] public bool ShadowAnglesInLocalSpace { get; set; } = true;

    [Setting] public Vector3 ShadowSize { get; set { field = value; Apply(); } } = new(11, 1, 11);

    /// <summary>0 to 1.</summary>
    [Setting] public float ShadowStrength { get; set { field = value; Apply(); } } = 0.3f;

    /// <summary>The material's colour that carries the strength.</summary>
    [Setting] public string ShadowStrengthProperty { get; set; } = Material.MainColor;

    [Setting] public int ShadowRenderQueue { get; set { field = value; Apply(); } } = 3001;

    /// <summary>This shadow's own.</summary>
    public Material? ShadowMaterial => Get<Renderer>()?.Material;

    /// <summary>0 when it isn't pinned.</summary>
    public float FollowFreezeY => PinnedHeight ?? 0;

    public void EnableFollowFreezeY(float freezePos) => PinnedHeight = freezePos;

    public void DisableFollowFreezeY() => PinnedHeight = null;

    public override void OnActivated() => Apply();

    private void Apply()
    {
        if (Object is not { ActiveInHierarchy: true }) return;
        Transform.LocalScale = ShadowSize;
        if (ShadowMaterial is not { } material) return;
        material.Queue = ShadowRenderQueue;
        if (material.Has(ShadowStrengthProperty))
            material.SetColor(ShadowStrengthProperty, material.GetColor(ShadowStrengthProperty).WithAlpha(Math.Clamp(ShadowStrength, 0, 1)));
    }

    public override void OnAfterFrame()
    {
        if (FollowTarget is null or { Object.IsDestroyed: true }) FollowTarget = Transform.Parent;
        if (FollowTarget is not { } target) return;
        var parent = FollowInLocalSpace ? Transform.Parent : null;
        var place = FollowOffset + (parent is null ? target.Position : target == parent ? Vector3.Zero : parent.ToLocal(target.Position));
        if (PinnedHeight is { } height) place.Y = height;
        if (parent is null) Transform.Position = place;
        else Transform.LocalPosition = place;
        if (ShadowAnglesInLocalSpace) Transform.LocalEuler = ShadowAngles;
        else Transform.Euler = ShadowAngles;
    }

    internal static SceneObject MakeTemplate()
    {
        var shadow = new SceneObject("role_shadow");
        shadow.Add<MeshRenderer>(static r =>
        {
            r.Mesh = Shapes.Ground;
            r.SharedMaterial = new Material("Shadow") { Color = Color.Hex("#5A3556") };
        });
        shadow.Add<LumoRoleShadow>(static s => (s.ShadowSize, s.ShadowStrength) = (new Vector3(1.2f, 1, 1), 0.45f));
        return shadow;
    }
}
