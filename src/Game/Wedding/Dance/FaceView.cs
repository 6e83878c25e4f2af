using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A photographer's eye: looks for faces from the front with nothing before them, and frames them well.</summary>
internal static class FaceView
{
    /// <summary>In metres, as a head sees it: its middle, and how far it reaches.</summary>
    private static readonly Vector3 Middle = new(0, 0.14f, 0.04f);
    private const float HeadSize = 0.17f, ArmSize = 0.05f, FaceSize = 0.09f;

    private const float WidestLens = 50;

    private static readonly string[] Arms = ["Hand_Left", "Hand_Right", "Forearm_Left", "Forearm_Right"];
    private static readonly string[] Outline = ["Head", "Hand_Left", "Hand_Right", "Shin_Left", "Shin_Right"];

    /// <param name="camera">Takes it.</param>
    /// <param name="people">Everybody who may stand before somebody else.</param>
    /// <param name="stars">Whose faces count.</param>
    /// <returns>1 at best; below 0 a face is hidden or turned away.</returns>
    public static float Rate(Camera camera, List<LumoRoleEntity> people, List<LumoRoleEntity> stars)
    {
        var rate = 1f;
        foreach (var star in stars)
        {
            if (star.Body.GetBone(LumoRoleBoneID.Head) is not { } head) continue;
            var face = head.ToWorld(Middle);
            var way = camera.Transform.Position - face;
            rate = Math.Min(rate, Vector3.Dot(Vector3.Normalize(way), Vector3.Transform(Vector3.UnitZ, head.Rotation)));
            if (people.Exists(p => Hides(p, p == star, face, way))) rate -= 1;
        }
        return rate;
    }

    /// <summary>Turns the camera to them and chooses a lens, so that they fill the picture from their hands and hair to their knees.</summary>
    /// <param name="shape">Of the photograph, its width to its height; it is the middle of what the camera sees, see <see cref="CardMakerShoot.GetPart"/>.</param>
    /// <param name="air">Around them, as a share of their size.</param>
    public static void Frame(Camera camera, float shape, List<LumoRoleEntity> stars, float air)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var bone in stars.SelectMany(static s => Outline.Select(s.Dress.GetBone)).OfType<Transform>())
            (low, high) = (Vector3.Min(low, bone.Position), Vector3.Max(high, bone.Position));
        if (low.X > high.X) return;
        // Hair rises above the bones, hands reach beyond them, and nobody is cut off at the knee.
        (low, high) = (low - new Vector3(0.12f, 0.12f, 0), high + new Vector3(0.12f, 0.34f, 0));
        var (middle, half) = ((low + high) / 2, (high - low) / 2 * (1 + air));
        camera.Transform.LookFrom(camera.Transform.Position, middle);
        var height = Math.Max(half.Y, half.X / shape) / PartOfHeight(shape);
        var distance = Vector3.Distance(camera.Transform.Position, middle) - half.Z;
        camera.FieldOfView = Math.Min(WidestLens, float.RadiansToDegrees(2 * MathF.Atan(height / distance)));
    }

    private static float PartOfHeight(float shape) => CardMakerShoot.GetPart(new Vector2(1600, 900), new Vector2(shape, 1), 900).Part.W / 900;

    private static bool Hides(LumoRoleEntity person, bool isOwn, Vector3 face, Vector3 way) =>
        !isOwn && person.Body.GetBone(LumoRoleBoneID.Head) is { } head && IsBefore(head.ToWorld(Middle), HeadSize, face, way)
        || Array.Exists(Arms, arm => person.Dress.GetBone(arm) is { } bone && IsBefore(bone.Position, ArmSize, face, way));

    /// <summary>It lies between the face and the camera.</summary>
    private static bool IsBefore(Vector3 thing, float size, Vector3 face, Vector3 way)
    {
        var share = Vector3.Dot(thing - face, way) / way.LengthSquared();
        return share is > 0.005f and < 1 && Vector3.Distance(thing, face + way * share) < size + FaceSize;
    }
}
