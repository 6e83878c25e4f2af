using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Brings a camera to where people fill its photograph, whatever pose they hold: nobody is cut off, and nobody is lost in the sky.</summary>
internal static class GroupFrame
{
    /// <summary>What must be in the picture, with its size; knees and shoes need not be.</summary>
    private static readonly (string Bone, Vector3 Offset, float Size)[] Parts =
        [("Head", new(0, 0.17f, 0), 0.23f), ("Hand_Left", default, 0.09f), ("Hand_Right", default, 0.09f), ("Body", default, 0.24f)];

    private static readonly string[] Feet = ["Foot_Left", "Foot_Right"];
    private const float FootSize = 0.12f, Jump = 0.22f;

    /// <summary>For a little air around people.</summary>
    private const float Filled = 0.97f;

    /// <param name="camera">Keeps its direction and its lens.</param>
    /// <param name="side">How far people may be from the middle, as a share of half the height that the camera sees.</param>
    /// <param name="low">The same for their lower end, negative below the middle.</param>
    /// <param name="high">And for their upper end.</param>
    /// <param name="people">At least one.</param>
    public static void Fill(Camera camera, float side, float low, float high, IEnumerable<SceneObject> people)
    {
        var turn = camera.Transform.Rotation;
        var back = Quaternion.Inverse(turn);
        var seen = people.SelectMany(PartsOf).Select(p => (At: Vector3.Transform(p.Place, back), p.Size)).ToList();
        var lens = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Filled;
        var across = new Side(seen.ConvertAll(static p => (p.At.X, p.At.Z, p.Size)), -lens * side, lens * side);
        var upright = new Side(seen.ConvertAll(static p => (p.At.Y, p.At.Z, p.Size)), lens * low, lens * high);
        var depth = Math.Max(across.Nearest, upright.Nearest);
        camera.Transform.Position = Vector3.Transform(new Vector3(across.PlaceAt(depth), upright.PlaceAt(depth), depth), turn);
    }

    private static IEnumerable<(Vector3 Place, float Size)> PartsOf(SceneObject person)
    {
        foreach (var (bone, offset, size) in Parts)
            if (person.FindBelow(bone) is { } part) yield return (part.Transform.Position + offset, size);
        foreach (var bone in Feet)
            if (person.FindBelow(bone) is { Transform.Position: var foot } && foot.Y > Jump) yield return (foot, FootSize);
    }

    /// <summary>One side of the picture, in which everything is to lie between two edges that open with these slopes.</summary>
    private sealed class Side(List<(float At, float Depth, float Size)> parts, float from, float to)
    {
        private readonly float _low = parts.Min(p => p.At + p.Depth * from - p.Size * MathF.Sqrt(1 + from * from));
        private readonly float _high = parts.Max(p => p.At + p.Depth * to + p.Size * MathF.Sqrt(1 + to * to));

        public float Nearest => (_high - _low) / (to - from);

        /// <summary>With as much air before one edge as before the other.</summary>
        public float PlaceAt(float depth) => (_high + _low - depth * (to + from)) / 2;
    }
}
