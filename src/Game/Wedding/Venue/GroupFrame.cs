using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>
/// Finds the place from where people fill a part of a camera's picture, whatever they do: nobody is cut off, and nobody is lost in the sky.
/// The camera keeps its direction and its lens.
/// </summary>
/// <param name="low">The part's lower edge as a share of half the picture's height, counted from its middle.</param>
/// <param name="high">The same of its upper edge.</param>
/// <param name="side">The same to both sides; none for the whole width, as far as the window shows it.</param>
internal sealed class GroupFrame(float low, float high, float? side = null)
{
    /// <summary>From hair and hands to the hips; knees and shoes need not be seen.</summary>
    public static readonly (string Bone, Vector3 Offset, float Size)[] Pose =
        [Head, ("Hand_Left", default, 0.09f), ("Hand_Right", default, 0.09f), ("Body", default, 0.24f)];

    /// <summary>The same to just below the hips: a skirt is cut clearly above its hem.</summary>
    public static readonly (string Bone, Vector3 Offset, float Size)[] Half = [.. Pose[..3], ("Body", default, 0.1f)];

    /// <summary>Head and shoulders.</summary>
    public static readonly (string Bone, Vector3 Offset, float Size)[] Bust = [Head, ("Arm_Left", default, 0.1f), ("Arm_Right", default, 0.1f)];

    /// <summary>From the hair to the shoes, with a skirt that swings out.</summary>
    public static readonly (string Bone, Vector3 Offset, float Size)[] Whole =
        [.. Pose[..3], ("Body", default, 0.39f), ("Foot_Left", default, 0.1f), ("Foot_Right", default, 0.1f)];

    private static readonly string[] Feet = ["Foot_Left", "Foot_Right"], Hands = ["Hand_Left", "Hand_Right"];
    private const float FootSize = 0.21f, Jump = 0.22f;

    /// <summary>From below the floor nobody would be seen: a camera stays above it as long as people fit into the picture.</summary>
    private const float LowestEye = 0.2f;

    /// <summary>For a little air around people.</summary>
    private const float Filled = 0.97f;

    private const float ShoeSize = 0.15f;

    /// <summary>From the wrist to the tips of spread fingers.</summary>
    private const float HandSize = 0.15f;

    /// <summary>From an ankle to the floor, and to all sides to a gown's hem.</summary>
    private const float AnkleHeight = 0.1f, HemSize = 0.36f;
    private static readonly float Diagonal = MathF.Sqrt(0.5f);

    private readonly List<(Vector3 Place, float Size)> _parts = [];
    private readonly List<Vector3> _shoes = [];
    private readonly List<Vector3> _hands = [];
    private readonly List<Vector3> _hems = [];

    private static (string, Vector3, float) Head => ("Head", new(0, 0.17f, 0), 0.23f);

    /// <summary>What is left of the part's height when people are wide: the share of it that lies below them.</summary>
    public float RoomBelow { get; init; } = 0.5f;

    /// <summary>What is left of the part's width when people are high: the share of it that lies left of them.</summary>
    public float RoomLeft { get; init; } = 0.5f;

    /// <summary>
    /// What covers the lower right corner, if anything: a circle, its middle so far from both edges, in shares of half the height. The shoes of
    /// <see cref="AddShoes"/> keep out of it: people stand higher for it, then farther left, and smaller only when nothing else helps.
    /// </summary>
    public (float Middle, float Radius)? Corner { get; init; }

    /// <summary>How steeply a camera on its way looks down at least: from below, a long row above the corner would stand on the stage's bare side.</summary>
    public float LeastSlope { get; init; } = float.MinValue;

    /// <summary>How far to both sides hands may reach that <see cref="AddHands"/> names, as a share of half the picture's height.</summary>
    public float Reach { get; init; }

    /// <summary>How far down hems and shoes may come that <see cref="AddHems"/> names, as a share of half the picture's height.</summary>
    public float Depth { get; init; }

    /// <param name="size">From there to all sides.</param>
    public GroupFrame Add(Vector3 place, float size = 0)
    {
        _parts.Add((place, size));
        return this;
    }

    /// <param name="place">On the floor.</param>
    public void AddShoes(Vector3 place) => _shoes.Add(place);

    /// <summary>The room in which somebody moves, so that a picture of it is calm.</summary>
    /// <param name="place">On the floor.</param>
    /// <param name="reach">To both sides, up, and to before and behind.</param>
    public GroupFrame AddRoom(Vector3 place, Vector3 reach)
    {
        for (var corner = 0; corner < 8; corner++)
            Add(place + reach * new Vector3((corner & 1) * 2 - 1, corner >> 1 & 1, (corner >> 2) * 2 - 1));
        return this;
    }

    /// <summary>As they stand now, and whoever jumps with their feet.</summary>
    /// <param name="parts">Such as <see cref="Pose"/>.</param>
    public GroupFrame Add(IEnumerable<SceneObject> people, (string Bone, Vector3 Offset, float Size)[] parts)
    {
        foreach (var person in people)
        {
            var scale = person.Transform.WorldScale.Y;
            foreach (var (bone, offset, size) in parts)
                if (person.FindBelow(bone) is { } part) Add(part.Transform.Position + offset * scale, size * scale);
            foreach (var bone in Feet)
                if (person.FindBelow(bone) is { Transform.Position: var foot } && foot.Y - person.Transform.Position.Y > Jump) Add(foot, FootSize);
        }
        return this;
    }

    /// <summary>Beside the part there is more of the picture: hands may be there, but its edge cuts none off.</summary>
    public GroupFrame AddHands(IEnumerable<SceneObject> people)
    {
        foreach (var person in people)
            foreach (var bone in Hands)
                if (person.FindBelow(bone) is { } hand) _hands.Add(hand.Transform.Position);
        return this;
    }

    /// <summary>The same below it: a picture that shows people down to their shoes shows whole gowns, too.</summary>
    public GroupFrame AddHems(IEnumerable<SceneObject> people)
    {
        foreach (var person in people)
            foreach (var bone in Feet)
                if (person.FindBelow(bone) is { } foot) _hems.Add(foot.Transform.Position - new Vector3(0, AnkleHeight, 0));
        return this;
    }

    public void Fill(Camera camera) => camera.Transform.Position = PlaceFor(camera, camera.Transform.Rotation, camera.FieldOfView);

    /// <summary>Where it is, when there is nobody to be seen.</summary>
    /// <param name="camera">Gives the picture its shape.</param>
    /// <param name="turn">The direction and the lens that the camera is going to have.</param>
    /// <param name="fieldOfView">See <paramref name="turn"/>.</param>
    public Vector3 PlaceFor(Camera camera, Quaternion turn, float fieldOfView)
    {
        if (_parts.Count == 0) return camera.Transform.Position;
        var lens = camera.HalfHeightThrough(fieldOfView) * Filled;
        var (across, upright) = (new Side(lens * (side ?? camera.Aspect)), new Side(lens * low, lens * high));
        var back = Quaternion.Inverse(turn);
        foreach (var (place, size) in _parts)
        {
            var seen = Vector3.Transform(place, back);
            across.Add(seen.X, seen.Z, size);
            upright.Add(seen.Y, seen.Z, size);
        }
        var reach = new Side(lens * Reach);
        foreach (var hand in _hands)
        {
            var seen = Vector3.Transform(hand, back);
            reach.Add(seen.X, seen.Z, HandSize);
        }
        var depth = Math.Max(Math.Max(across.Nearest, upright.Nearest), reach.Nearest);
        var (below, left) = (RoomBelow, RoomLeft);
        if (_hems.Count > 0) ShowHems(new Side(-lens * Depth, lens * Depth));
        if (Corner is { } corner && _shoes.Count > 0)
            KeepOut(camera.HalfHeightThrough(fieldOfView) * ((camera.Aspect + 1 - 2 * corner.Middle) * Diagonal - corner.Radius));
        var (eye, highest) = (PlaceAt(below), PlaceAt(0));
        return eye.Y >= LowestEye || highest.Y <= eye.Y ? eye : Vector3.Lerp(eye, highest, Math.Min(1, (LowestEye - eye.Y) / (highest.Y - eye.Y)));

        Vector3 PlaceAt(float share) => Vector3.Transform(new Vector3(across.PlaceAt(depth, left, reach), upright.PlaceAt(depth, share), depth), turn);

        // A hem's nearest point is the lowest one in the picture.
        void ShowHems(Side whole)
        {
            foreach (var place in _hems)
            {
                var seen = Vector3.Transform(place, back);
                whole.Add(seen.Y, seen.Z + HemSize, 0);
            }
            var (air, more) = (AirAt(depth), AirAt(depth + 1));
            if (air < 0) depth -= air / (more - air);
            var highest = whole.PlaceAt(depth, 0);
            if (upright.PlaceAt(depth, below) > highest) below = upright.ShareFor(depth, highest, below, 1);

            float AirAt(float z) => whole.PlaceAt(z, 0) - upright.PlaceAt(z, 1);
        }

        // The corner's edge is a diagonal, along which shoes move when the eye goes to the right or down.
        void KeepOut(float slope)
        {
            var farthest = float.MinValue;
            foreach (var place in _shoes)
            {
                var seen = Vector3.Transform(place, back);
                farthest = Math.Max(farthest, (seen.X - seen.Y) * Diagonal + seen.Z * slope + ShoeSize * MathF.Sqrt(1 + slope * slope));
            }
            var (air, more) = (AirAt(depth), AirAt(depth + 1));
            if (air < 0) depth -= air / (more - air);
            var aside = (farthest - depth * slope) / Diagonal;
            below = upright.ShareFor(depth, across.PlaceAt(depth, left) - aside, below, 1);
            left = across.ShareFor(depth, upright.PlaceAt(depth, below) + aside, left, 0);

            float AirAt(float z) => (across.PlaceAt(z, 0) - upright.PlaceAt(z, 1)) * Diagonal + z * slope - farthest;
        }
    }

    /// <summary>One side of the picture, in which everything is to lie between two edges that open with these slopes.</summary>
    private struct Side(float from, float to)
    {
        private float _low = float.MaxValue, _high = float.MinValue;

        public Side(float slope)
            : this(-slope, slope)
        {
        }

        public readonly float Nearest => (_high - _low) / (to - from);

        public void Add(float at, float depth, float size)
        {
            _low = Math.Min(_low, at + depth * from - size * MathF.Sqrt(1 + from * from));
            _high = Math.Max(_high, at + depth * to + size * MathF.Sqrt(1 + to * to));
        }

        /// <param name="before">The share of the air that lies before the first edge.</param>
        public readonly float PlaceAt(float depth, float before) => float.Lerp(_low - depth * from, _high - depth * to, before);

        /// <param name="also">Lies between its edges, too.</param>
        public readonly float PlaceAt(float depth, float before, in Side also) =>
            float.Lerp(Math.Min(PlaceAt(depth, 0), also.PlaceAt(depth, 0)), Math.Max(PlaceAt(depth, 1), also.PlaceAt(depth, 1)), before);

        /// <summary>The share that brings the eye to a place, or as near as it gets between two shares.</summary>
        public readonly float ShareFor(float depth, float place, float usual, float most)
        {
            var (start, end) = (PlaceAt(depth, usual), PlaceAt(depth, most));
            return start == end ? usual : float.Lerp(usual, most, Math.Clamp((place - start) / (end - start), 0, 1));
        }
    }
}
