using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Where guests stand while others dance.</summary>
public sealed partial class WeddingVenue
{
    /// <summary>Half of a guest's and of the cake's, in metres.</summary>
    private const float HalfWidth = 0.3f;

    /// <summary>How far behind a row of dancers guests look through its gaps, and how far behind it they stand beside it.</summary>
    private const float BehindGap = 1.25f, BehindEnd = 1;

    /// <summary>From the last dancer of a row to the guest beside it, and the same for a couple, which has the picture for itself.</summary>
    private const float BesideEnd = 0.6f, BesideCouple = 0.85f;

    /// <summary>Who stands beside a row, left and right of it: whole, from hat to shoes.</summary>
    private static readonly string[] BesideRow = ["guest_06", "guest_10"];

    /// <summary>Who looks through the gaps of a row, from left to right: nobody so tall that half a face would look over a dancer's head.</summary>
    private static readonly Dictionary<int, string[]> InGaps = new()
    {
        [2] = ["guest_01", "guest_11"],
        [4] = ["guest_07", "guest_05", "guest_09", "guest_11"],
        [5] = ["guest_01", "guest_05", "guest_07", "guest_11", "guest_09"],
    };

    /// <summary>Of the round dance floor; who stands beyond it stands on the ground.</summary>
    private const float FloorRadius = 2.5f, FloorMiddle = -0.3f;

    /// <summary>The room of a guest beside a row.</summary>
    private static readonly Vector3 GuestRoom = new(0.25f, 1.5f, 0.1f);

    private readonly List<SceneObject> _stands = [];

    /// <summary>Where guests stand at both ends of a row.</summary>
    private readonly List<Vector3> _beside = [];

    /// <summary>Guests in a row's gaps, how far their stands are from them, and the gap's middle.</summary>
    private readonly List<(Transform Stand, float Aside, float Gap)> _inGaps = [];

    private float _rowDepth;
    private List<Transform> _crowd = [];
    private SceneObject? _absent;

    /// <summary>Guests who would look out between dancers as half a face or a stray arm stay away, until others dance; so does the cake.</summary>
    /// <param name="dancers">Their places.</param>
    /// <param name="reach">Of their arms, to both sides.</param>
    public void MakeRoom(List<Vector3> dancers, float reach)
    {
        if (_guests?.Object.FindBelow("places") is not { } present) return;
        if (_absent is null)
        {
            // One mesh has them all, so nobody can be hidden but by being too small to be seen.
            _absent = new SceneObject("absent", present.Parent!) { Transform = { LocalScale = new Vector3(0.0001f) } };
            _crowd = [.. Enumerable.Range(0, present.ChildCount).Select(i => present.Child(i).Transform)];
        }
        var eye = View("main").Transform.Position;
        if (places.FindBelow("cake") is { } cake)
        {
            var isSeen = !IsBehind(cake.Transform.Position);
            cake.SetActive(isSeen);
            _night?.FindBelow("table")?.SetActive(isSeen);
        }
        foreach (var guest in _crowd)
        {
            var isHidden = IsBehind(present.Transform.ToWorld(guest.LocalPosition));
            guest.SetParent((isHidden ? _absent : present).Transform, ReparentMode.KeepLocalValues);
        }
        _stands.ForEach(SceneObject.Destroy);
        _stands.Clear();
        _beside.Clear();
        _inGaps.Clear();

        bool IsBehind(Vector3 place) =>
            dancers.Exists(d => MathF.Abs(eye.X + (place.X - eye.X) * (eye.Z - d.Z) / (eye.Z - place.Z) - d.X) < reach + HalfWidth);
    }

    /// <summary>A row of dancers fills the picture: the party is seen between them and at both ends. It follows <see cref="MakeRoom"/>.</summary>
    /// <param name="row">The dancers' places.</param>
    /// <param name="eye">From where all of them are seen.</param>
    /// <param name="isMirrored">In the end, the one in the middle throws the other arm up.</param>
    public void GatherBehind(List<Vector3> row, Vector3 eye, bool isMirrored)
    {
        if (_absent is null) return;
        row.Sort(static (a, b) => a.X.CompareTo(b.X));
        _rowDepth = row.Average(static d => d.Z);
        var aside = row.Count == 2 ? BesideCouple : BesideEnd;
        _beside.AddRange([Behind(row[0].X - aside, BehindEnd), Behind(row[^1].X + aside, BehindEnd)]);
        foreach (var guest in _crowd) guest.SetParent(_absent.Transform, ReparentMode.KeepLocalValues);
        foreach (var (name, place) in BesideRow.Zip(_beside)) Stand(name, place);
        var inGaps = InGaps.GetValueOrDefault(row.Count - 1, []);
        // In a longer row that arm is lower than the guests' faces.
        foreach (var (i, name) in (isMirrored && inGaps.Length == 2 ? inGaps.Reverse() : inGaps).Index())
        {
            var gap = (row[i].X + row[i + 1].X) / 2;
            var place = Behind(gap, BehindGap);
            if (Stand(name, place) is { } stand) _inGaps.Add((stand, stand.LocalPosition.X - place.X, gap));
        }

        Vector3 Behind(float x, float far)
        {
            var place = new Vector3(SeenAt(x, far, eye), 0, _rowDepth - far);
            var isOnFloor = new Vector2(place.X, place.Z - FloorMiddle).Length() < FloorRadius;
            return isOnFloor ? place with { Y = row[0].Y } : place;
        }

        // Guests have only the side that was to be seen where they stood at first: it goes on looking at the eye.
        Transform? Stand(string name, Vector3 place)
        {
            if (_crowd.Find(g => g.Object.Name == name) is not { } guest) return null;
            var home = guest.LocalPosition;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Bearing(place) - Bearing(home));
            var stand = new SceneObject("stand", _absent.Parent!);
            (stand.Transform.LocalPosition, stand.Transform.LocalRotation) = (place - Vector3.Transform(home, turn), turn);
            guest.SetParent(stand.Transform, ReparentMode.KeepLocalValues);
            _stands.Add(stand);
            if (place.Y > 0 && LumoLoad.Instantiate<LumoRoleShadow>(LumoRoleShadow.TemplatePath, stand, TransStayOption.Local) is { } shadow)
            {
                shadow.FollowTarget = guest;
                shadow.EnableFollowFreezeY(WeddingRoleControl.AboveBoards);
                shadow.Object.Layer = FaceView.HiddenLayer;
            }
            return stand.Transform;
        }

        float Bearing(Vector3 place) => MathF.Atan2(eye.X - place.X, eye.Z - place.Z);
    }

    /// <summary>Where somebody stands behind a row who is seen at a place in it.</summary>
    private float SeenAt(float x, float far, Vector3 eye) => eye.X + (x - eye.X) * (eye.Z - _rowDepth + far) / (eye.Z - _rowDepth);

    /// <summary>The camera goes around the dancers: guests keep to the gaps, too slowly for anybody to see them move.</summary>
    public override void OnAfterFrame()
    {
        if (_inGaps.Count == 0 || Camera.Main is not { } camera) return;
        foreach (var (stand, aside, gap) in _inGaps)
            stand.LocalPosition = stand.LocalPosition with { X = aside + SeenAt(gap, BehindGap, camera.Transform.Position) };
    }

    /// <summary>Those at both ends of a row, so that nobody is cut off by the picture's edge.</summary>
    internal GroupFrame AddGuests(GroupFrame frame)
    {
        foreach (var place in _beside) frame.AddRoom(place, GuestRoom);
        return frame;
    }
}
