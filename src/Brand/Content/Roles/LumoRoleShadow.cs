using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The soft spot under a person. It follows the root bone along the ground.</summary>
public sealed class LumoRoleShadow : Component
{
    public const string TemplatePath = "role/role_shadow";

    /// <summary>Of its material: how much darker the middle is.</summary>
    internal const string TouchProperty = "_Touch";

    /// <summary>Of its material: where the darker middle begins to fade, as a share of the way to the edge.</summary>
    private const string TouchedProperty = "_Touched";

    private const float ErrorRange = 0.0001f;

    /// <summary>Above carpets, paper and whatever else lies flat on the floors of the game's places.</summary>
    private const float AboveCarpets = 0.03f;

    /// <summary>How many times as far as a hem it reaches: its outer half is faint.</summary>
    private const float BeyondHem = 1.9f;

    /// <summary>A gown hides the dark middle: with so much more strength it is still seen along the hem, and no smoke around it.</summary>
    private const float BelowGown = 1.1f;

    /// <summary>So much darker it is in its middle where no soles are known, or people would seem to hover.</summary>
    private const float BelowSoles = 0.7f;

    /// <summary>Where it begins to fade below shoes, and how far outside a hem, which sways: the floor is darkest where cloth meets it.</summary>
    private const float TouchedBySoles = 0.12f, OutsideHem = 0.05f;

    /// <summary>Below a gown that reaches farther than its shadow may, the edge stays soft.</summary>
    private const float MostTouched = 0.65f;

    /// <summary>Between brown and violet: more violet, it would be a stain on wood by day, and browner on lilac carpets by night.</summary>
    private static readonly Color Shade = Color.Hex("#4E2A34");

    /// <summary>For ground of several colours, such as lawn and path: nearly black, it leaves each its own.</summary>
    public static readonly Color Neutral = Color.Hex("#1E140C");

    private static readonly Vector3 BelowFeet = new(1.2f, 1, 1);

    private float _hem;

    private bool IsGown => ShadowSize.X > BelowFeet.X;

    /// <summary>Of its strength, after fading.</summary>
    private float _left = 1;

    /// <summary>Without it the shadow takes its parent.</summary>
    public Transform? FollowTarget { get; set; }

    /// <summary>Which point of the target it lies below, as the target sees it.</summary>
    public Vector3 FollowPoint { get; set; }

    [Setting] public Vector3 FollowOffset { get; set; }

    /// <summary>Between the floor and what lies on it.</summary>
    [Setting] private LumoOptionalFloatProperty m_FollowFreezePosY { get; set; } = new(0.01f);

    /// <summary>Offset and height are those of the person's own space, not the world's.</summary>
    [Setting] public bool FollowInLocalSpace { get; set; } = true;

    /// <summary>Whose shoes it is dark below; without them its middle is.</summary>
    internal SoleSpots? Soles
    {
        get;
        set
        {
            field = value;
            FitHem(_hem);
        }
    }

    /// <summary>Lies as its target points, such as the shadow of a foot.</summary>
    [Setting] public bool TurnsWithTarget { get; set; }

    /// <summary>How high that point is above the shadow while that is whole, and when nothing is left of it, in metres. None: it never fades.</summary>
    public (float Whole, float Gone)? Fading { get; set; }

    [Setting] public Vector3 ShadowAngles { get; set; }

    [Setting] public bool ShadowAnglesInLocalSpace { get; set; } = true;

    [Setting] private LumoDetectableVector3Value m_ShadowSize { get; set; } = new(new Vector3(11, 1, 11), ErrorRange);

    [Setting] private LumoDetectableFloatValue m_ShadowStrength { get; set; } = new(0.3f, ErrorRange);

    [Setting] private LumoDetectableIntValue m_ShadowRenderQueue { get; set; } = new(3001);

    /// <summary>The material's colour that carries the strength.</summary>
    [Setting] public string ShadowStrengthProperty { get; set; } = Material.MainColor;

    public Vector3 ShadowSize { get => m_ShadowSize.Value; set => m_ShadowSize.Value = value; }

    /// <summary>0 to 1.</summary>
    public float ShadowStrength { get => m_ShadowStrength.Value; set => m_ShadowStrength.Value = value; }

    public int ShadowRenderQueue { get => m_ShadowRenderQueue.Value; set => m_ShadowRenderQueue.Value = value; }

    /// <summary>This shadow's own.</summary>
    public Material? ShadowMaterial => Get<Renderer>()?.Material;

    /// <summary>The height at which it stays, whatever the target does; 0 when it isn't pinned.</summary>
    public float FollowFreezeY => m_FollowFreezePosY.Value;

    internal float? PinnedHeight
    {
        get => m_FollowFreezePosY.Used ? FollowFreezeY : null;
        set
        {
            m_FollowFreezePosY.Used = value is not null;
            m_FollowFreezePosY.Value = value ?? 0;
        }
    }

    public void EnableFollowFreezeY(float freezePos) => PinnedHeight = freezePos;

    public void DisableFollowFreezeY() => PinnedHeight = null;

    public override void OnActivated()
    {
        ApplySize(ShadowSize);
        ApplyStrength(ShadowStrength);
        _left = 1;
        ApplyRenderQueue(ShadowRenderQueue);
        (m_ShadowSize.onValueChanged, m_ShadowStrength.onValueChanged, m_ShadowRenderQueue.onValueChanged) = (ApplySize, ApplyStrength, ApplyRenderQueue);
    }

    /// <summary>Of a skirt's shadow: a wider one would hang over the edge of what the person stands on.</summary>
    public float MostWidth
    {
        get;
        set
        {
            field = value;
            FitHem(_hem);
        }
    } = float.PositiveInfinity;

    /// <summary>Wide skirts would hide it.</summary>
    /// <param name="reach">From the person's middle to the hem, in metres.</param>
    internal void FitHem(float reach)
    {
        _hem = reach;
        var width = MathF.Min(reach * 2 * BeyondHem, MostWidth);
        ShadowSize = Vector3.Max(BelowFeet, new Vector3(width, 1, width));
        if (ShadowMaterial is { } material)
        {
            material.SetFloat(TouchedProperty, IsGown ? MathF.Min(reach * 2 / width + OutsideHem, MostTouched) : TouchedBySoles);
            material.SetFloat(TouchProperty, IsGown || Soles is null ? BelowSoles : 0);
            SoleSpots.Clear(material);
        }
        ApplyStrength(ShadowStrength * _left);
    }

    private void ApplySize(Vector3 size) => Transform.LocalScale = size;

    private void ApplyStrength(float strength)
    {
        if (ShadowMaterial is { } material && material.Has(ShadowStrengthProperty))
            material.SetColor(ShadowStrengthProperty, material.GetColor(ShadowStrengthProperty).WithAlpha(Math.Clamp(IsGown ? strength * BelowGown : strength, 0, 1)));
    }

    private void ApplyRenderQueue(int queue)
    {
        if (ShadowMaterial is { } material) material.Queue = queue;
    }

    public override void OnAfterFrame()
    {
        if (FollowTarget is null or { Object.IsDestroyed: true }) FollowTarget = Transform.Parent;
        if (FollowTarget is not { } target) return;
        var parent = FollowInLocalSpace ? Transform.Parent : null;
        var above = target.ToWorld(FollowPoint);
        if (TurnsWithTarget)
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, target.Rotation);
            ShadowAngles = new Vector3(0, MathF.Atan2(ahead.X, ahead.Z) * Angles.ToDegrees, 0);
        }
        var place = FollowOffset + (parent is null ? above : target == parent ? FollowPoint : parent.ToLocal(above));
        if (PinnedHeight is { } height) place.Y = height;
        if (parent is null) Transform.Position = place;
        else Transform.LocalPosition = place;
        if (ShadowAnglesInLocalSpace) Transform.LocalEuler = ShadowAngles;
        else Transform.Euler = ShadowAngles;
        if (Soles is not null && !IsGown && ShadowMaterial is { } ground) Soles.Darken(ground, Transform.Position.Y);
        if (Fading is { } heights) Fade((heights.Gone - above.Y + Transform.Position.Y) / (heights.Gone - heights.Whole));
    }

    private void Fade(float left)
    {
        left = Math.Clamp(left, 0, 1);
        if (left == _left) return;
        _left = left;
        ApplyStrength(ShadowStrength * left);
    }

    internal static SceneObject MakeTemplate()
    {
        var shadow = new SceneObject("role_shadow");
        shadow.Add<MeshRenderer>(static r =>
        {
            r.Mesh = Shapes.Ground;
            var spot = new Material("Shadow") { Color = Shade };
            spot.SetFloat(TouchProperty, BelowSoles);
            r.SharedMaterial = spot;
        });
        shadow.Add<LumoRoleShadow>(static s => (s.ShadowSize, s.ShadowStrength, s.PinnedHeight) = (BelowFeet, 0.45f, AboveCarpets));
        return shadow;
    }
}
