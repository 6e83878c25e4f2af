using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// In a kiss one face passes before the other, and lays a soft shadow on it: two of the same colour would run into each other like one piece of clay.
/// The lips of both are small and round then.
/// </summary>
public sealed class MeetingLips : Component
{
    /// <summary>In metres between the heads' joints: from there on, no shadow reaches the other face.</summary>
    private const float Apart = 0.4f;

    /// <summary>Between both mouths: where lips begin to take the form that they have in a kiss, and where they have it. Cheek to cheek, mouths are farther apart.</summary>
    private const float Parted = 0.075f, Met = 0.05f;

    /// <summary>From a head's joint.</summary>
    private static readonly Vector3 Mouth = new(0, 0.069f, 0.126f);

    private LumoRoleEntity? _behind;

    /// <param name="front">Who leans nearer to whoever looks on.</param>
    /// <param name="behind">Whose face lies in the shadow.</param>
    public static void Between(LumoRoleEntity front, LumoRoleEntity behind) =>
        (front.Object.Get<MeetingLips>() ?? front.Object.Add<MeetingLips>())._behind = behind;

    private Material? SkinBehind => _behind is { Object.IsDestroyed: false } behind ? behind.Body.GetRenderer(LumoRoleRendererID.Head)?.Material : null;

    public override void OnAfterFrame() => Meet();

    /// <summary>The shadow would stay where her head was last, for the other one to dance through, and so would a kiss on his lips.</summary>
    public override void OnDeactivated()
    {
        SkinBehind?.SetVector("_BeforeUp", Vector4.Zero);
        SkinBehind?.SetVector("_Kisses", Vector4.Zero);
    }

    /// <summary>At once, for a picture that is taken before the next frame.</summary>
    public void Meet()
    {
        if (_behind is not { Object.IsDestroyed: false } behind || Get<LumoRoleEntity>() is not { } own || own.Body.GetBone(LumoRoleBoneID.Head) is not { } head) return;
        if (behind.Body.GetBone(LumoRoleBoneID.Head) is not { } other || SkinBehind is not { } skin) return;
        var size = head.WorldScale.X;
        var distance = Vector3.Distance(head.Position, other.Position) / size;
        var share = distance < Apart ? 1 / size : 0;
        var gap = Vector3.Distance(head.ToWorld(Mouth), other.ToWorld(Mouth)) / size;
        var kisses = behind.Object.ActiveInHierarchy ? Math.Clamp((Parted - gap) / (Parted - Met), 0, 1) : 0;
        if (own.Body.GetRenderer(LumoRoleRendererID.Head)?.Material is { } before) Press(before, head, skin, other, kisses);
        skin.SetVector("_BeforeAcross", Measure(head, Vector3.UnitX, share));
        skin.SetVector("_BeforeUp", Measure(head, Vector3.UnitY, share));
        skin.SetVector("_BeforeAhead", Measure(head, Vector3.UnitZ, share));
    }

    /// <summary>Both draw the same lips, so that nobody sees where one face ends in the other.</summary>
    private static void Press(Material skin, Transform head, Material otherSkin, Transform other, float kisses)
    {
        var way = Vector3.Normalize(other.Position - head.Position);
        skin.SetVector("_Kisses", new Vector4(kisses, way.X, way.Y, way.Z));
        otherSkin.SetVector("_Kisses", new Vector4(kisses, -way.X, -way.Y, -way.Z));
        Vector4 own = new(head.ToWorld(Mouth), 1 / head.WorldScale.X), others = new(other.ToWorld(Mouth), 1 / other.WorldScale.X);
        skin.SetVector("_OwnLips", own);
        skin.SetVector("_OtherLips", others);
        otherSkin.SetVector("_OwnLips", others);
        otherSkin.SetVector("_OtherLips", own);
        skin.SetColor("_OtherTone", Complexion.ToneOf(otherSkin));
        otherSkin.SetColor("_OtherTone", Complexion.ToneOf(skin));
    }

    /// <summary>What tells a place's distance from the head's joint, this way.</summary>
    private static Vector4 Measure(Transform head, Vector3 own, float share)
    {
        var way = Vector3.Transform(own, head.Rotation) * share;
        return new Vector4(way, -Vector3.Dot(way, head.Position));
    }
}
