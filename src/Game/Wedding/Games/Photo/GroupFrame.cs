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

    /// <summary>Of the picture's half, for a little air around people; and of the free height, for what is below them.</summary>
    private const float Filled = 0.97f, Below = 0.5f;

    /// <param name="camera">Keeps its direction and its lens.</param>
    /// <param name="size">The photograph's width and height, each as a share of the height that the camera sees.</param>
    /// <param name="people">At least one.</param>
    public static void Fill(Camera camera, Vector2 size, IEnumerable<SceneObject> people)
    {
        var turn = camera.Transform.Rotation;
        var back = Quaternion.Inverse(turn);
        var seen = people.SelectMany(PartsOf).Select(p => (At: Vector3.Transform(p.Place, back), p.Size)).ToList();
        var lens = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Filled;
        var across = Measure(seen.ConvertAll(static p => (p.At.X, p.At.Z, p.Size)), lens * size.X);
        var upright = Measure(seen.ConvertAll(static p => (p.At.Y, p.At.Z, p.Size)), lens * size.Y);
        var depth = Math.Max(across.Depth, upright.Depth);
        var spare = (depth - upright.Depth) * upright.Slope;
        var place = new Vector3(across.Middle, upright.Middle + spare * (1 - 2 * Below), depth);
        camera.Transform.Position = Vector3.Transform(place, turn);
    }

    private static IEnumerable<(Vector3 Place, float Size)> PartsOf(SceneObject person)
    {
        foreach (var (bone, offset, size) in Parts)
            if (person.FindBelow(bone) is { } part) yield return (part.Transform.Position + offset, size);
        foreach (var bone in Feet)
            if (person.FindBelow(bone) is { Transform.Position: var foot } && foot.Y > Jump) yield return (foot, FootSize);
    }

    /// <summary>The nearest place from which everything lies between both edges, along one side of the picture.</summary>
    private static (float Middle, float Depth, float Slope) Measure(List<(float At, float Depth, float Size)> parts, float slope)
    {
        var reach = MathF.Sqrt(1 + slope * slope);
        var high = parts.Max(p => p.At + p.Depth * slope + p.Size * reach);
        var low = parts.Min(p => p.At - p.Depth * slope - p.Size * reach);
        return ((high + low) / 2, (high - low) / 2 / slope, slope);
    }
}
