using System.Numerics;

namespace Engine;

/// <summary>
/// The four fingers of a hand. The skeleton has one bone for all, which would bend them like a board: here each gets two of its own, and bends at
/// its knuckle and at its middle. How wide that one bone is across the palm tells how far their fan is open; it also closes as they bend.
/// </summary>
public sealed class Fingers
{
    /// <summary>How many poses a hand has besides those of its mesh's bones: at each knuckle, then for each tip.</summary>
    public const int Poses = 2 * Count;

    private const int Count = 4;

    /// <summary>How much of the bone's turn a finger has made before and behind its middle: so its tip comes to where the bone alone would bring it.</summary>
    private const float AtKnuckles = 0.5f, AtTips = 1.1f;

    /// <summary>How far from the knuckles the middles are, and on what length fingers bend there, as shares of the palm's length.</summary>
    private const float Middle = 0.28f, Soft = 0.3f;

    /// <summary>The fan's lines meet behind the wrist, as far as this share of the palm's length.</summary>
    private const float Handle = 0.8f;

    /// <summary>How far a finger of a closed fan has turned, as a share of what would make them all parallel: tips are slender, and touch, too.</summary>
    private const float Closed = 1.6f;

    private readonly int _hand, _bone;
    private readonly Vector3 _joint, _middle, _palm;
    private readonly (Vector3 Knuckle, float Aside)[] _fan = new (Vector3, float)[Count];

    private Fingers(int hand, int bone, Vector3 wrist, Vector3 joint)
    {
        (_hand, _bone, _joint, _middle) = (hand, bone, joint, joint + Middle * (joint - wrist));
        _palm = Vector3.Normalize(Vector3.Cross(joint - wrist, Vector3.UnitZ));
    }

    /// <summary>Gives the fingers' points to bones of their own; null if the mesh has none.</summary>
    /// <param name="rests">From the mesh to each bone, at rest.</param>
    /// <param name="numbers">Their heights tell which finger each point belongs to: an eighth for the first one, half for the last, and 0 elsewhere.</param>
    /// <param name="first">Index of the first new bone.</param>
    internal static Fingers? Find(int hand, int bone, Matrix4x4[] rests, Vector3[] points, Vector2[]? numbers, uint[] bones, uint[] shares, int first)
    {
        if (numbers is null || hand < 0 || bone < 0 || !Matrix4x4.Invert(rests[hand], out var wrist) || !Matrix4x4.Invert(rests[bone], out var joint)) return null;
        var found = new Fingers(hand, bone, wrist.Translation, joint.Translation);
        var way = joint.Translation - wrist.Translation;
        way /= way.LengthSquared();
        var tips = new Vector4[Count]; // sums of places, and how many
        for (var i = 0; i < points.Length; i++)
        {
            var (place, number) = (Hinge.Place(bones[i], shares[i], bone), numbers[i].Y * 8 - 1);
            if (place < 0 || number < -0.5f) continue;
            number = Math.Clamp(number, 0, Count - 1);
            var beyond = Math.Clamp((Vector3.Dot(points[i] - joint.Translation, way) - Middle) / Soft + 0.5f, 0, 1);
            var (finger, toNext) = ((int)(number + 0.02f), number - (int)(number + 0.02f));
            if (toNext > 0.02f) Split(bones, shares, i, place, first + finger, first + finger + 1, toNext); // the skin between two
            else Split(bones, shares, i, place, first + finger, first + Count + finger, beyond * beyond * (3 - 2 * beyond));
            if (beyond > 0.5f) tips[finger] += new Vector4(points[i], 1);
        }
        if (Array.Exists(tips, static sum => sum.W == 0)) return null;
        var handle = wrist.Translation - Handle * (joint.Translation - wrist.Translation);
        for (var f = 0; f < Count; f++)
        {
            var line = tips[f].AsVector3() / tips[f].W - handle;
            var ahead = Vector3.Dot(line, way);
            found._fan[f] = (handle + line * ((1 + Handle) / ahead), MathF.Atan(line.Z * way.Length() / ahead));
        }
        return found;
    }

    private static void Split(uint[] bones, uint[] shares, int point, int place, int one, int other, float part)
    {
        var share = shares[point] >> place & 255;
        var (given, free) = ((uint)MathF.Round(share * part), 0);
        while (free < 32 && (shares[point] >> free & 255) > 0) free += 8;
        if (free == 32) given = given * 2 > share ? share : 0;
        bones[point] = bones[point] & ~(255u << place) | (uint)(given == share ? other : one) << place;
        if (given == 0 || given == share) return;
        shares[point] = shares[point] - (given << place) | given << free;
        bones[point] = bones[point] & ~(255u << free) | (uint)other << free;
    }

    /// <summary>Writes their poses behind those that they follow.</summary>
    internal void Pose(Span<Matrix4x4> poses, int first)
    {
        var (_, still) = Hinge.SizeAndTurn(poses[_hand]);
        var (size, turn) = Hinge.SizeAndTurn(poses[_bone]);
        var straight = Quaternion.Dot(still, turn);
        var closed = 1 - Math.Clamp(size.Z / MathF.Abs(size.X), 0, 1) * straight * straight;
        var knuckles = Turned(AtKnuckles, _joint, Vector3.Transform(_joint, poses[_bone]));
        var tips = Turned(AtTips, _middle, Vector3.Transform(_middle, knuckles));
        for (var f = 0; f < Count; f++)
        {
            var (knuckle, aside) = _fan[f];
            var together = Matrix4x4.CreateFromAxisAngle(_palm, -aside * Closed * closed);
            together.Translation = knuckle - Vector3.TransformNormal(knuckle, together);
            (poses[first + f], poses[first + Count + f]) = (together * knuckles, together * tips);
        }

        Matrix4x4 Turned(float share, Vector3 joint, Vector3 place)
        {
            var pose = Matrix4x4.CreateScale(size.X, size.Y, MathF.Abs(size.X)) * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(still, turn, share));
            pose.Translation = place - Vector3.TransformNormal(joint, pose);
            return pose;
        }
    }
}
