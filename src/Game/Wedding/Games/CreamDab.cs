using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Cream that goes from a finger to a nose. It follows their bones: below them it would outlive this scene.</summary>
public sealed class CreamDab : Component
{
    /// <summary>As seen from the bones, in metres.</summary>
    private static readonly Vector3 Fingertip = new(-0.030f, -0.037f, 0.031f), NoseTip = new(0, 0.106f, 0.142f);

    /// <summary>Of what sits on a nose.</summary>
    private const float ShareOnFinger = 0.7f;

    private Transform? _bone;
    private Vector3 _place;

    public void Scoop(LumoRoleEntity? person) => Follow(person, "Fingers_Right", Fingertip, ShareOnFinger);

    public void PutOnNose(LumoRoleEntity? person) => Follow(person, "Head", NoseTip, 1);

    private void Follow(LumoRoleEntity? person, string bone, Vector3 place, float size)
    {
        (_bone, _place) = (person?.Object.FindBelow(bone)?.Transform, place);
        Transform.LocalScale = new Vector3(size);
        Object.SetActive(_bone is not null);
    }

    public override void OnAfterFrame()
    {
        if (_bone is null or { Object.IsDestroyed: true }) return;
        (Transform.Position, Transform.Rotation) = (_bone.ToWorld(_place), _bone.Rotation);
    }
}
