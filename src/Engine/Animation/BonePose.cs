using System.Numerics;

namespace Engine;

/// <summary>Where a bone is in its parent.</summary>
public readonly record struct BonePose(Vector3 Place, Quaternion Turn, Vector3 Size)
{
    public static BonePose Of(Transform bone) => new(bone.LocalPosition, bone.LocalRotation, bone.LocalScale);

    public static BonePose Mix(in BonePose from, in BonePose to, float share) => new(
        Vector3.Lerp(from.Place, to.Place, share), Quaternion.Lerp(from.Turn, to.Turn, share), Vector3.Lerp(from.Size, to.Size, share));
}
