using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Cream that goes from a finger to a nose, or lands on hair and clothes. It follows bones: below them it would outlive this scene.</summary>
public sealed class CreamDab : Component
{
    /// <summary>As seen from the bones, in metres.</summary>
    private static readonly Vector3 Fingertip = new(-0.030f, -0.037f, 0.031f), NoseTip = new(0, 0.106f, 0.142f);

    /// <summary>Of what sits on a nose.</summary>
    private const float ShareOnFinger = 0.7f;

    /// <summary>Over curls and folds it lies like a ball of this radius.</summary>
    private const float Span = 0.03f;

    /// <summary>Radians to both sides, so that no two look alike; drips still hang.</summary>
    private const float Roll = 0.4f;

    private Transform? _bone;
    private Vector3 _place;
    private Quaternion _turn = Quaternion.Identity;

    public void Scoop(LumoRoleEntity? person) => Follow(person?.Object.FindBelow("Fingers_Right")?.Transform, Fingertip, ShareOnFinger);

    public void PutOnNose(LumoRoleEntity? person) => Follow(person?.Object.FindBelow("Head")?.Transform, NoseTip, 1);

    /// <summary>Lands on whatever somebody wears there, the side with its drips down.</summary>
    /// <param name="person">Who gets it.</param>
    /// <param name="bone">What it follows.</param>
    /// <param name="middle">A place inside, as the bone sees it.</param>
    /// <param name="way">From there to the cream.</param>
    /// <param name="size">1 for a big one.</param>
    public void Land(LumoRoleEntity person, string bone, Vector3 middle, Vector3 way, float size)
    {
        if (person.Object.FindBelow(bone)?.Transform is not { } holds) return;
        way = Vector3.Normalize(way);
        var height = 0f;
        foreach (var worn in person.Object.GetAllInChildren<SkinnedRenderer>())
        {
            var index = Array.IndexOf(worn.Bones, holds);
            if (index < 0 || worn.Mesh is not { } mesh) continue;
            foreach (var point in mesh.Points)
            {
                var from = Vector3.Transform(point, mesh.BindPoses[index]) - middle;
                var along = Vector3.Dot(from, way);
                if (along > height) height = MathF.Max(height, along - (from.LengthSquared() - along * along) / (2 * Span));
            }
        }
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Cross(way, right);
        _turn = Quaternion.CreateFromRotationMatrix(new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, way.X, way.Y, way.Z, 0, 0, 0, 0, 1))
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Chance.Between(-Roll, Roll));
        Follow(holds, middle + way * height, size);
    }

    /// <param name="blobs">Four of them.</param>
    /// <param name="loser">Has it on hair, shoulder and chest, never quite in the same places.</param>
    /// <param name="side">The one that the picture shows: 1 for the left one.</param>
    public static void Splatter(List<CreamDab> blobs, LumoRoleEntity loser, int side)
    {
        var shoulder = side > 0 ? "Shoulder_Left" : "Shoulder_Right";
        blobs[0].Land(loser, "Head", BouquetOnHair.HeadMiddle, new Vector3(side * Chance.Between(-0.25f, 0.65f), 0.76f, 0.75f), Chance.Between(1.1f, 1.5f));
        blobs[1].Land(loser, "Head", BouquetOnHair.HeadMiddle, new Vector3(side * Chance.Between(0.8f, 1), Chance.Between(0.4f, 0.7f), 0.25f), Chance.Between(0.6f, 0.8f));
        blobs[2].Land(loser, shoulder, new Vector3(side * 0.07f, -0.07f, 0), new Vector3(side * 0.3f, 0.8f, 0.5f), Chance.Between(1, 1.3f));
        blobs[3].Land(loser, "Chest", new Vector3(side * Chance.Between(0.03f, 0.06f), Chance.Between(0.06f, 0.11f), 0), new Vector3(side * 0.2f, 0.1f, 1), Chance.Between(0.6f, 0.8f));
    }

    private void Follow(Transform? bone, Vector3 place, float size)
    {
        (_bone, _place) = (bone, place);
        Transform.LocalScale = new Vector3(size);
        Object.SetActive(_bone is not null);
    }

    public override void OnAfterFrame()
    {
        if (_bone is null or { Object.IsDestroyed: true }) return;
        (Transform.Position, Transform.Rotation) = (_bone.ToWorld(_place), _bone.Rotation * _turn);
    }
}
