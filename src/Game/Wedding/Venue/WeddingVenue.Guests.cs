using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Where guests stand while others dance.</summary>
public sealed partial class WeddingVenue
{
    /// <summary>Half of a guest's and of the cake's, in metres.</summary>
    private const float HalfWidth = 0.3f;

    /// <summary>How far before the hindmost dancers child and dog have their places: nobody hides them there, and they are too small to hide anybody.</summary>
    private const float BeforeDancers = 1;

    /// <summary>The size of who isn't there.</summary>
    private const float Unseen = 0.0001f;

    private const int ShortRow = 3, ThreePairs = 3;

    /// <summary>From the outer ones of two pairs, who spread their arms, to the guests beside them: to each side, and back.</summary>
    private static readonly (float Left, float Right, float Back) BesidePairs = (1.3f, 1.22f, 1.3f);

    /// <summary>The same for child and dog, each before one of these guests.</summary>
    private static readonly (float Left, float Right, float Back) SmallBesidePairs = (0.92f, 1.02f, 0.8f);

    /// <summary>The same beside three pairs, who fill the floor.</summary>
    private static readonly (float Left, float Right, float Back) SmallBesideThreePairs = (1.04f, 0.98f, 0.6f);

    /// <summary>How far a picture of two pairs reaches to each side of them, so that they are in its middle and their guests whole.</summary>
    private const float LeftOfPairs = 1.48f, RightOfPairs = 1.33f;

    /// <summary>The same of a row of three.</summary>
    private const float LeftOfRow = 1.1f, RightOfRow = 1.18f;

    /// <summary>Who may stand for each other: four look to the right, where the dancers are, and four to the left.</summary>
    private static readonly string[][] Alike =
        [["guest_02", "guest_03", "guest_05", "guest_06"], ["guest_07", "guest_08", "guest_09", "guest_10"]];

    /// <summary>
    /// Who is before so many dancers, after which of them from the left, and at which part of the gap there. A long row has the picture for itself:
    /// behind it guests would be half faces and stray arms. In the gaps between pairs turn wide skirts.
    /// </summary>
    private static readonly Dictionary<int, (string Name, int Gap, float Share)[]> BeforeRow = new()
    {
        [2] = [],
        [ShortRow] = [],
        [5] = [("guest_11", 3, 0.55f)],
        [6] = [("guest_11", 3, 0.6f)],
    };

    /// <summary>
    /// Who stands beside bride and groom when one pair dances at their other side, and beside that pair: so far from them in the picture, and so far
    /// behind the friends. The same people stand around both pairs when the dance begins.
    /// </summary>
    private static readonly (string Name, float Aside, float Back)[] BesideMiddle =
        [("guest_06", -0.8f, 1.2f), ("guest_10", 2, 0.45f), ("guest_01", 1.56f, -0.1f), ("guest_11", 1.05f, 0)];

    /// <summary>The same for bride and groom alone, at both sides: whoever is invited, and somebody small before them. More people would make the two smaller.</summary>
    private static readonly (string Name, float Aside, float Back)[] BesideCouple =
    [
        ("guest_06", -0.88f, 1.6f), ("guest_01", -1.12f, 0.6f),
        ("guest_10", 1.04f, 1.75f), ("guest_11", 0.78f, 1.4f),
    ];

    /// <summary>The same for a row of three: in its gaps arms would lie before guests' faces.</summary>
    private static readonly (string Name, float Aside, float Back)[] BesideThree =
    [
        ("guest_06", -0.82f, 1.6f), ("guest_01", -1.06f, 0.6f), ("guest_10", 1.02f, 1.75f), ("guest_11", 0.76f, 1.5f),
    ];

    /// <summary>How far a picture of the two reaches to each side of them, and how far both are from the middle while they dance as a pair.</summary>
    private const float BesideTwo = 1.18f, HalfPair = 0.4f;

    /// <summary>By which the couple's guests come nearer when the dance is over.</summary>
    private const float Closer = 0.25f;

    /// <summary>Of the oval on which guests stand, from its middle to the side and to the front: beyond the boards nothing carries their shadows.</summary>
    private const float FloorWidth = 2.85f, FloorDepth = 2.15f, FloorMiddle = -0.3f;

    /// <summary>The room of a guest beside a row.</summary>
    private static readonly Vector3 GuestRoom = new(0.25f, 1.5f, 0.1f);

    private readonly List<SceneObject> _stands = [];

    /// <summary>What a picture shows of the room at both ends of a row, for the guests there: first the left one.</summary>
    private readonly List<Vector3> _beside = [];

    /// <summary>Beside three pairs it sits as far to the right as the shutter, which covers its paws unless the picture makes room.</summary>
    private Vector3? _dogAtCorner;

    private readonly List<Onlooker> _inGaps = [];

    /// <summary>Tells who of those <see cref="Alike"/> comes to this wedding: two bits for each group.</summary>
    private int _invited;

    private float _rowDepth, _closer;
    private bool _isCouple;
    private List<Transform> _crowd = [];
    private SceneObject? _absent;

    /// <summary>
    /// Everybody stands as high as dancers do: on the lawn the floor's rim would hide their shoes. Guests' own places don't tell how high they stand:
    /// those who cheer hop, and that sets the whole place.
    /// </summary>
    private SceneObject? _onFloor;

    /// <summary>Guests who would look out between dancers as half a face or a stray arm stay away, until others dance; so does the cake.</summary>
    /// <param name="dancers">Their places.</param>
    /// <param name="reach">Of their arms, to both sides.</param>
    public void MakeRoom(List<Vector3> dancers, float reach)
    {
        if (_guests?.Object.FindBelow("places") is not { } present) return;
        if (_absent is null)
        {
            // One mesh has them all, so nobody can be hidden but by being too small to be seen.
            _absent = new SceneObject("absent", present.Parent!) { Transform = { LocalScale = new Vector3(Unseen) } };
            _crowd = [.. Enumerable.Range(0, present.ChildCount).Select(i => present.Child(i).Transform)];
            _onFloor = new SceneObject("on floor", present.Parent!) { Transform = { LocalPosition = new Vector3(0, dancers[0].Y, 0) } };
        }
        var eye = View("main").Transform.Position;
        if (places.FindBelow("cake") is { } cake) ShowCake(!IsBehind(cake.Transform.Position));
        foreach (var guest in _crowd)
        {
            var isHidden = IsBehind(present.Transform.ToWorld(guest.LocalPosition));
            guest.SetParent((isHidden ? _absent : _onFloor!).Transform, ReparentMode.KeepLocalValues);
        }
        _stands.ForEach(SceneObject.Destroy);
        _stands.Clear();
        _beside.Clear();
        _dogAtCorner = null;
        (_closer, _isCouple) = (0, false);
        _inGaps.Clear();

        bool IsBehind(Vector3 place) =>
            dancers.Exists(d => MathF.Abs(eye.X + (place.X - eye.X) * (eye.Z - d.Z) / (eye.Z - place.Z) - d.X) < reach + HalfWidth);
    }

    /// <summary>Dancers fill the picture: the party is seen before them and at both ends. It follows <see cref="MakeRoom"/>.</summary>
    /// <param name="row">The places of dancers, or of pairs.</param>
    /// <param name="eye">From where all of them are seen.</param>
    /// <param name="arePairs">Who dance a classical dance, and need more room.</param>
    /// <param name="hasFreeSide">See <see cref="WeddingRoleControl.HasFreeSide"/>.</param>
    /// <param name="closer">By which the guests at that side stand nearer.</param>
    public void GatherAround(List<Vector3> row, Vector3 eye, bool arePairs, bool hasFreeSide, float closer)
    {
        var before = arePairs ? [] : BeforeRow.GetValueOrDefault(row.Count);
        if (_absent is null || before is null) return;
        row.Sort(static (a, b) => a.X.CompareTo(b.X));
        _rowDepth = row.Min(static d => d.Z);
        foreach (var guest in _crowd) guest.SetParent(_absent.Transform, ReparentMode.KeepLocalValues);
        if (!hasFreeSide && arePairs && row.Count == 2)
        {
            // Cameras look at pairs from the side, too, and would move the dancers out of the middle for who stands further back.
            WatchFromBothSides("guest_06", "guest_10", BesidePairs);
            WatchFromBothSides("guest_01", "guest_11", SmallBesidePairs);
            ShowBeside(LeftOfPairs, RightOfPairs);
        }
        if (arePairs && row.Count == ThreePairs)
        {
            WatchFromBothSides("guest_01", "guest_11", SmallBesideThreePairs);
            ShowBeside(SmallBesideThreePairs.Left, SmallBesideThreePairs.Right);
            _dogAtCorner = row[^1] with { X = row[^1].X + SmallBesideThreePairs.Right, Z = _rowDepth - SmallBesideThreePairs.Back + HalfDog };
        }
        var isCouple = _isCouple = row.Count == (arePairs ? 1 : 2);
        if (isCouple && arePairs) row = [row[0] - new Vector3(HalfPair, 0, 0), row[0] + new Vector3(HalfPair, 0, 0)];
        var isTrio = !arePairs && row.Count == ShortRow;
        if (isCouple) ShowBeside(BesideTwo, BesideTwo);
        if (isTrio) ShowBeside(LeftOfRow, RightOfRow);
        if (isCouple || isTrio || hasFreeSide)
        {
            ShowCake(false);
            foreach (var (name, aside, back) in isCouple ? BesideCouple : isTrio ? BesideThree : BesideMiddle)
                WatchBeside(name, aside > 0 ? aside - closer : aside, back);
        }
        foreach (var (name, gap, share) in before)
            Watch(name, new Onlooker(row[gap], row[gap + 1], share, _rowDepth + BeforeDancers));

        void ShowBeside(float left, float right) => _beside.AddRange([row[0] - new Vector3(left, 0, 0), row[^1] + new Vector3(right, 0, 0)]);

        void WatchFromBothSides(string first, string last, (float Left, float Right, float Back) away)
        {
            WatchBeside(first, -away.Left, away.Back);
            WatchBeside(last, away.Right, away.Back);
        }

        void WatchBeside(string name, float aside, float back)
        {
            var dancer = aside < 0 ? row[0] : row[^1];
            Watch(name, new Onlooker(dancer, dancer + Vector3.UnitX, aside, _rowDepth - back) { End = Math.Sign(aside) });
        }

        void Watch(string name, Onlooker spot)
        {
            var place = new Vector3(spot.SeenFrom(eye), row[0].Y, spot.Depth);
            if (Stand(name, place, eye) is { } stand) _inGaps.Add(spot with { Stand = stand, Offset = stand.LocalPosition - place });
        }
    }

    /// <summary>Guests have only the side that was to be seen where they stood at first: it goes on looking at the eye.</summary>
    private Transform? Stand(string name, Vector3 place, Vector3 eye)
    {
        if (_crowd.Find(g => g.Object.Name == Invited(name)) is not { } guest) return null;
        var home = guest.LocalPosition;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Bearing(place) - Bearing(home));
        var stand = new SceneObject("stand", _absent!.Parent!);
        (stand.Transform.LocalPosition, stand.Transform.LocalRotation) = (place - Vector3.Transform(home, turn), turn);
        guest.SetParent(stand.Transform, ReparentMode.KeepLocalValues);
        _stands.Add(stand);
        if (LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, stand, TransStayOption.Local) is { } shadow)
        {
            shadow.FollowTarget = guest;
            WeddingRoleControl.LieOnBoards(shadow);
            shadow.Object.Layer = FaceView.HiddenLayer;
        }
        return stand.Transform;

        float Bearing(Vector3 place) => MathF.Atan2(eye.X - place.X, eye.Z - place.Z);
    }

    /// <summary>Who comes instead of a guest. Child and dog don't change places: skirts would hide the dog, and the shutter the child's legs.</summary>
    private string Invited(string name)
    {
        var group = Array.FindIndex(Alike, names => names.Contains(name));
        if (group < 0) return name;
        var names = Alike[group];
        return names[(Array.IndexOf(names, name) + (_invited >> 2 * group)) % names.Length];
    }

    private void ShowCake(bool isSeen)
    {
        places.FindBelow("cake")?.SetActive(isSeen);
        _night?.FindBelow("table")?.SetActive(isSeen);
    }

    /// <summary>
    /// The camera goes around the dancers: guests keep to the gaps and to the floor, and the arch to the newlyweds, too slowly for anybody to see them
    /// move. Those at one end come forward together, or the small ones would be behind the others.
    /// </summary>
    public override void OnAfterFrame()
    {
        if (Camera.Main is not { } camera) return;
        var eye = camera.Transform.Position;
        MoveArch(eye);
        var (left, right) = (0f, 0f);
        foreach (var guest in _inGaps)
        {
            if (guest.End < 0) left = Math.Max(left, guest.BehindFloor(eye));
            if (guest.End > 0) right = Math.Max(right, guest.BehindFloor(eye));
        }
        foreach (var onlooker in _inGaps)
        {
            var guest = onlooker with { Share = onlooker.Share - onlooker.End * _closer };
            var depth = guest.Depth + (guest.End < 0 ? left : guest.End > 0 ? right : 0);
            var stand = guest.Stand!;
            stand.LocalPosition = stand.LocalPosition with { X = guest.Offset.X + guest.SeenFrom(eye, depth), Z = guest.Offset.Z + depth };
        }
    }

    /// <summary>The dance is over, and bride and groom alone need less room: their guests come nearer, until others dance.</summary>
    internal void CloseUp(double seconds)
    {
        if (!_isCouple) return;
        (_beside[0], _beside[1]) = (_beside[0] + new Vector3(Closer, 0, 0), _beside[1] - new Vector3(Closer, 0, 0));
        Tweens.Value(0, Closer, seconds, way => _closer = way, this).With(Ease.InOutSine);
    }

    /// <summary>Those at both ends of a row, so that nobody is cut off by the picture's edge.</summary>
    internal GroupFrame AddGuests(GroupFrame frame)
    {
        foreach (var place in _beside) frame.AddRoom(place, GuestRoom);
        if (_dogAtCorner is { } dog) frame.AddShoes(dog);
        return frame;
    }

    /// <summary>A guest who looks through a gap.</summary>
    /// <param name="Left">The dancer at that side; one may stand before the other.</param>
    /// <param name="Share">Of the gap that lies left of the guest in the picture.</param>
    /// <param name="Depth">Where the guest stands.</param>
    private readonly record struct Onlooker(Vector3 Left, Vector3 Right, float Share, float Depth)
    {
        public Transform? Stand { get; init; }

        /// <summary>From the guest to the stand.</summary>
        public Vector3 Offset { get; init; }

        /// <summary>Of the row, where the guest stands beside everybody: -1 is the left one, and 0 a gap.</summary>
        public int End { get; init; }

        public float SeenFrom(Vector3 eye) => SeenFrom(eye, Depth);

        /// <summary>At the same place of the picture, nearer or farther.</summary>
        public float SeenFrom(Vector3 eye, float depth) => eye.X + (eye.Z - depth) * Slope(eye);

        /// <summary>How far the guest has to come forward to stand on the floor.</summary>
        public float BehindFloor(Vector3 eye)
        {
            // Where the line of sight meets the oval's far side, or comes nearest to it.
            var slope = Slope(eye) / FloorWidth;
            var middle = eye.X / FloorWidth + (eye.Z - FloorMiddle) * slope;
            var square = slope * slope + 1 / (FloorDepth * FloorDepth);
            var nearest = middle * slope / square;
            var half = MathF.Sqrt(Math.Max(0, nearest * nearest - (middle * middle - 1) / square));
            return Math.Max(0, FloorMiddle + nearest - half - Depth);
        }

        private float Slope(Vector3 eye) => float.Lerp((Left.X - eye.X) / (eye.Z - Left.Z), (Right.X - eye.X) / (eye.Z - Right.Z), Share);
    }
}
