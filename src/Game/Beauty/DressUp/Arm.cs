using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Shoulder, elbow and wrist of somebody.</summary>
/// <param name="Side">1 for the left one, -1 for the right one.</param>
internal sealed record Arm(Transform Upper, Transform Lower, Transform Hand, Transform Fingers, int Side)
{
    /// <summary>Brings the wrist to a place in the world, or as near as it gets. The elbow stays on the side where it is.</summary>
    /// <param name="mostStretch">Of the arm's length.</param>
    public void Reach(Vector3 place, float mostStretch)
    {
        var (shoulder, elbow, wrist) = (Upper.Position, Lower.Position, Hand.Position);
        var (upper, lower) = (Vector3.Distance(shoulder, elbow), Vector3.Distance(elbow, wrist));
        var way = place - shoulder;
        var distance = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.001f, (upper + lower) * mostStretch);
        way = Vector3.Normalize(way);
        var along = (distance * distance + upper * upper - lower * lower) / (2 * distance);
        var aside = elbow - shoulder - way * Vector3.Dot(elbow - shoulder, way);
        var bent = shoulder + way * along + Vector3.Normalize(aside) * MathF.Sqrt(Math.Max(0, upper * upper - along * along));
        Upper.Rotation = Between(elbow - shoulder, bent - shoulder) * Upper.Rotation;
        Lower.Rotation = Between(Hand.Position - Lower.Position, shoulder + way * distance - Lower.Position) * Lower.Rotation;
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));
    }
}
