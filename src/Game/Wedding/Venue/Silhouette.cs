using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>People as a photograph shows them, with their clothes: bones know nothing of a wide gown.</summary>
internal static class Silhouette
{
    /// <summary>From a head's bone to its middle, and from there to whatever seems to lie on it, in metres.</summary>
    private const float ToMiddle = 0.17f, Around = 0.5f;

    /// <summary>How far they reach to both sides from a photograph's middle, where 1 is its edge. What lies above or below the picture doesn't count.</summary>
    /// <param name="shape">Of the photograph, its width to its height.</param>
    public static (float Left, float Right) Reach(Camera camera, float shape, List<LumoRoleEntity> people)
    {
        var (screen, part) = CardMakerShoot.GetPart(new Vector2(camera.Aspect, 1) * 1000, new Vector2(shape, 1), 1000);
        var edge = new Vector2(part.Z, part.W) / screen / 2;
        var (left, right) = (float.MaxValue, float.MinValue);
        foreach (var renderer in people.SelectMany(static p => p.Object.GetAllInChildren<SkinnedRenderer>()))
        {
            var points = new Vector3[renderer.Mesh?.Points.Length ?? 0];
            renderer.BakePoints(points);
            foreach (var point in points)
            {
                var place = camera.WorldToViewport(renderer.Transform.ToWorld(point));
                if (MathF.Abs(place.Y - 0.5f) > edge.Y) continue;
                var aside = (place.X - 0.5f) / edge.X;
                (left, right) = (Math.Min(left, aside), Math.Max(right, aside));
            }
        }
        return left > right ? (0, 0) : (left, right);
    }

    /// <summary>A thing behind somebody's head seems to touch it.</summary>
    public static bool Meets(Camera camera, List<LumoRoleEntity> people, Vector3 thing) => people.Exists(person =>
    {
        if (person.Body.GetBone(LumoRoleBoneID.Head) is not { } bone) return false;
        var (eye, head) = (camera.Transform.Position, bone.Position + new Vector3(0, ToMiddle, 0));
        var (toHead, toThing) = (head - eye, thing - eye);
        var share = toHead.LengthSquared() / Vector3.Dot(toHead, toThing);
        return share is > 0 and < 1 && Vector3.Distance(toHead, toThing * share) < Around;
    });
}
