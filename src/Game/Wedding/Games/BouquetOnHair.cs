using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>
/// How a bouquet lies on a head: across it, blossoms on one side and stems on the other, on whatever hair is there. It sinks in no deeper than
/// a light thing does.
/// </summary>
internal sealed class BouquetOnHair
{
    /// <summary>In the flowers' own space, above the stems.</summary>
    public static readonly Vector3 Blossoms = new(0, 0.11f, 0);

    /// <summary>The lower end of the stems, which touches hair first.</summary>
    private static readonly Vector3 Stems = SoftStems.Bend(new(0, -0.06f, 0));

    /// <summary>Of all blossoms, of what is left of them where petals give way, and of the stems in their ribbon.</summary>
    private const float Dome = 0.07f, Pressed = 0.066f, Bundle = 0.02f;

    /// <summary>Of the stems with their bow, which smooth hair would swallow.</summary>
    private const float Bow = 0.036f;

    /// <summary>Balls as large as the parts of a bouquet, from its stems to its blossoms.</summary>
    private static readonly (Vector3 Place, float Radius)[] Parts =
        [(Stems, Bow), (SoftStems.Bend(new(0, -0.026f, 0)), Bow), (SoftStems.Bend(new(0, 0.008f, 0)), Bow), (Blossoms, Pressed)];

    /// <summary>A bare head as its bone sees it: the middle, and how far away skin is.</summary>
    public static readonly Vector3 HeadMiddle = new(0, 0.15f, -0.05f);
    private const float Skull = 0.145f;

    /// <summary>Where it balances: on the top, far enough back to leave forehead and brows free, and below the blossoms, which are heavier. The stems lean on the side.</summary>
    private static readonly Vector3 Balance = new(0.030f, 0, 0.012f), Heavier = new(0, 0.08f, 0);

    /// <summary>Into soft hair: all flowers are to be seen on it.</summary>
    private const float Sinking = 0.032f;

    /// <summary>By how much hair may rise towards us, on each metre, and still leave free what lies behind it: we look from a little above.</summary>
    private const float Slope = 0.1f;

    /// <summary>Blossoms lie nearer to us than stems, in radians, and the bow looks at us.</summary>
    private static readonly Quaternion Forwards = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -0.25f);

    /// <summary>How steeply it may lie, in degrees, and in which steps that is tried.</summary>
    private const float Steepest = 40, Step = 4;

    /// <summary>By how many degrees.</summary>
    private const float Slipping = 6;

    private readonly Vector3[] _parts;
    private readonly float _tilt;

    /// <param name="hair">The points of all that covers the head, as the head sees them.</param>
    public BouquetOnHair(Vector3[] hair)
    {
        // It rolls until it lies as low as it can.
        var (lowest, place) = (float.MaxValue, Vector3.Zero);
        for (var tilt = -Steepest; tilt <= Steepest; tilt += Step)
        {
            var turn = TurnAt(tilt);
            var origin = Balance - Vector3.Transform(Heavier, turn);
            var height = Parts.Max(part => HeightOver(hair, origin + Vector3.Transform(part.Place, turn), part.Radius));
            if (height < lowest) (lowest, _tilt, place) = (height, tilt, origin + Vector3.UnitY * (height - Sinking));
        }
        // The heavy blossoms slip to the side like a hat, as far as the stems let them.
        var held = place + Vector3.Transform(Stems, TurnAt(_tilt));
        _tilt -= Slipping;
        _parts = Array.ConvertAll(Parts, part => held + Vector3.Transform(part.Place - Stems, TurnAt(_tilt)));
    }

    /// <summary>The uppermost petals, as the head sees them.</summary>
    public Vector3 Top => _parts[^1] + Vector3.UnitY * Dome;

    /// <summary>As the head sees it.</summary>
    /// <param name="tip">By how many degrees the blossoms are still above where they are going to lie.</param>
    public (Vector3 Place, Quaternion Turn) At(float tip)
    {
        var turn = TurnAt(_tilt + tip);
        return (_parts[0] - Vector3.Transform(Stems, turn), turn);
    }

    /// <summary>How far such a point is from the bouquet.</summary>
    public float DistanceTo(Vector3 point)
    {
        var distance = Vector3.Distance(point, _parts[^1]) - Dome;
        for (var i = 1; i < _parts.Length; i++)
        {
            var way = _parts[i] - _parts[i - 1];
            var share = Math.Clamp(Vector3.Dot(point - _parts[i - 1], way) / way.LengthSquared(), 0, 1);
            distance = Math.Min(distance, Vector3.Distance(point, _parts[i - 1] + way * share) - Bundle);
        }
        return distance;
    }

    private static Quaternion TurnAt(float tilt) => Forwards * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(tilt - 90));

    /// <summary>By how much a ball must rise to touch neither hair nor skin.</summary>
    private static float HeightOver(Vector3[] hair, Vector3 ball, float radius)
    {
        var height = Over(HeadMiddle, Skull + radius);
        foreach (var point in hair)
        {
            height = Math.Max(height, Over(point, radius));
            // A braid or a curl before them would hide flowers that lie in a hollow.
            var ahead = point.Z - ball.Z;
            if (ahead > 0) height = Math.Max(height, Over(new Vector3(point.X, point.Y - ahead * Slope, ball.Z), radius));
        }
        return height;

        float Over(Vector3 point, float distance)
        {
            var (x, z) = (point.X - ball.X, point.Z - ball.Z);
            var above = distance * distance - x * x - z * z;
            return above < 0 ? float.MinValue : point.Y + MathF.Sqrt(above) - ball.Y;
        }
    }
}
