using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>From where the toss is seen, and its photograph taken.</summary>
public sealed partial class WGFlowerSceneManager
{
    /// <summary>What must be seen of everybody: from a bouquet before the belly to the hair. And of who holds one up, from there on.</summary>
    private static readonly Vector3 Belly = new(0, 0.7f, 0), Standing = new(0.42f, 0.88f, 0), Showing = new(0.42f, 1.06f, 0);

    /// <summary>And to both sides of the bride, who may be higher than her friends.</summary>
    private static readonly Vector3 Elbows = new(0.46f, 0.2f, 0);

    /// <summary>While flowers fly over the row: from the grass before the shoes up to the top of their way.</summary>
    private static readonly Vector3 Grass = new(0, -0.1f, 0), Flying = new(0.42f, 2.5f, 0);

    /// <summary>What is seen of everybody but the bride as one of them leaps for the flowers.</summary>
    private static readonly Vector3 Shins = new(0, 0.12f, 0), Leaping = new(0.36f, 2.26f, 0);

    /// <summary>From the beginning of a flight until the camera follows, and how long it does: from the bride, and from one friend to the other.</summary>
    private static readonly (double Wait, double Seconds) FromBride = (0.3, 0.75), FromFriend = (0.05, 1.3);

    /// <summary>Between these edges lies the lawn, below the wreath and the countdown. See <see cref="GroupFrame"/>.</summary>
    private const float LowEdge = -0.97f, SkyEdge = 0.26f;

    /// <summary>A little below the shoes, and where short skirts end in a small leap, as seen from a little above.</summary>
    private static readonly Vector3 Soles = new(0, -0.04f, 0), Hem = new(0, 0.44f, 0);

    /// <summary>How far a camera goes up to leave out legs that the picture's edge would cut, and in which steps.</summary>
    private const float MostRise = 0.56f, Rise = 0.02f;

    /// <summary>Of who has the flowers, close up.</summary>
    private const float CloseEdge = -0.94f, HighEdge = 0.94f;

    /// <summary>Of a picture of the whole row: the share of its spare height that lies below them. Flowers fly above.</summary>
    private const float LittleLawn = 0.5f;

    /// <summary>The same from farther away, and how much farther still it may be in a narrow window, which has no room for the bride otherwise.</summary>
    private const float FarEdge = -0.6f, Farthest = 1.7f;

    /// <summary>How far the arms of whoever is in the picture reach, their skirts, the widest that swings, and the bride's.</summary>
    private const float ArmReach = 0.38f, SkirtReach = 0.42f, WidestSkirt = 0.5f, BridesSkirt = 0.7f;

    /// <summary>How bad a step is by which somebody clears the picture's edge, as a share of a cut as wide.</summary>
    private const float StepWeight = 0.05f;

    /// <summary>How much worse than a picture from far away a cut is, and a star at the side.</summary>
    private const float CutWeight = 20, AsideWeight = 4;

    /// <summary>How bad a picture from farther away is: whoever has the flowers must be large, and rather fewer friends are beside her.</summary>
    private const float FarWeight = 2.6f;

    /// <summary>The same of the whole row, in which whoever has the flowers is small.</summary>
    private const float RowFault = 7.7f;

    /// <summary>Share of the room beside whoever has them that lies outside the row.</summary>
    private const float LeastRoom = 0.25f;

    /// <summary>By which a picture begins farther away.</summary>
    private static readonly Vector3 Approach = new(0, 0, 0.12f);
    private const double ApproachSeconds = 1.2;

    /// <summary>Above flowers on a head.</summary>
    private const float Air = 0.06f;

    /// <summary>What a photograph shows of who has the flowers, and above them the hair of somebody taller.</summary>
    private static readonly (string, Vector3, float)[] Catch = [.. GroupFrame.Pose, ("Hand_Right", default, 0.24f), ("Head", new(0, 0.3f, 0), 0.23f)];

    /// <summary>The bride is large in front, cut by the lower edge well above her hem; her friends behind her are seen down to their shoes.</summary>
    private void LookAtEverybody()
    {
        var everybody = new GroupFrame(LowEdge, SkyEdge) { RoomBelow = 0.7f };
        foreach (var person in m_RoleControl.Everybody)
        {
            var place = person.Transform.Position;
            everybody.Add(place + Soles).AddRoom(place + Belly, Standing);
        }
        if (m_RoleControl.Bride?.Transform.Position is { } bride) everybody.AddRoom(bride + Belly, Elbows);
        var view = View("main");
        view.Transform.Position = PlaceFor(view, everybody);
    }

    /// <summary>From before the row: all friends are in the picture, so that nobody is cut while flowers fly from one to the other.</summary>
    private Vector3 PlaceBeforeRow(SceneObject view, bool withBride)
    {
        var row = new GroupFrame(LowEdge, HighEdge) { RoomBelow = LittleLawn };
        foreach (var end in m_RoleControl.GatheringEnds) row.AddRoom(end + Grass, Flying);
        if (withBride) row.AddRoom(PlaceBesideRow, Cheering);
        return PlaceFor(view, row);
    }

    /// <summary>The camera goes with the flowers, past the bride, who runs out of the picture. Gives the view.</summary>
    private SceneObject LookAtRow()
    {
        var view = View("catch");
        view.Transform.Position = PlaceBeforeRow(view, withBride: false);
        RunToRow(view);
        Look("catch");
        return view;
    }

    /// <summary>With them the camera comes nearer, so that whoever catches is large when her hand closes.</summary>
    private void FollowFlowers(SceneObject view, double seconds)
    {
        var near = new GroupFrame(LowEdge, HighEdge) { RoomBelow = 0 };
        foreach (var place in m_RoleControl.Gathering) near.AddRoom(place + Shins, Leaping);
        var eye = PlaceFor(view, near);
        if (m_Result == FlowerResult.Good) LeaveFor(view, eye, seconds);
        Tweens.Move(view, eye, seconds).With(Ease.InOutSine);
    }

    /// <summary>
    /// Whoever has the flowers is in the middle. Everybody else is in the picture or not, but no face is cut by its edge: the camera looks for the
    /// nearest such place. In a window too narrow for one it stays before the whole row.
    /// </summary>
    private Vector3 PlaceBefore(SceneObject view, SceneObject? person, Vector3 room)
    {
        if (person is null) return view.Transform.Position;
        var place = person.Transform.Position;
        var (best, least) = (view.Transform.Position, RowFault);
        for (var back = 0f; back <= Farthest; back += 0.1f)
            for (var side = LeastRoom; side <= 1 - LeastRoom; side += 0.05f)
            {
                var frame = new GroupFrame(float.Lerp(CloseEdge, FarEdge, back), HighEdge) { RoomBelow = 1, RoomLeft = side };
                var eye = PlaceFor(view, frame.AddRoom(place + Belly, room));
                var fault = CutFaces(view, eye) * CutWeight + back * FarWeight + MathF.Abs(side - 0.5f) * AsideWeight;
                if (fault < least) fault += FaultOfBride(view, eye, person);
                if (fault < least) (best, least) = (eye, fault);
            }
        foreach (var friend in m_RoleControl.Everybody) ClearEdge(view, best, friend, WidestSkirt);
        ShowBride(view, best, person);
        // Best is a picture that ends above all hems: more sky is over her for the praise.
        Vector3? whole = null;
        for (var up = 0f; up <= MostRise; up += Rise)
        {
            var eye = best + Vector3.UnitY * up;
            if (CutsLegs(view, eye)) continue;
            if (!m_RoleControl.Everybody.Any(friend => IsSeen(view, eye, friend.Transform.Position + Hem))) return eye;
            whole ??= eye;
        }
        return whole ?? best;
    }

    /// <summary>The picture changes at once, and then comes a little nearer.</summary>
    private static void CutTo(SceneObject view, Vector3 eye)
    {
        Tweens.Cancel(view);
        Camera.Main?.Get<CameraBrain>()?.Cut();
        view.Transform.Position = eye + Approach;
        Tweens.Move(view, eye, ApproachSeconds).With(Ease.OutSine);
    }

    /// <summary>Of who has caught the flowers.</summary>
    private void LookAtCatch(SceneObject view)
    {
        var eye = PlaceBefore(view, m_RoleControl.Catcher, Showing);
        m_RoleControl.ShineBehindCatcher(eye);
        CutTo(view, eye);
    }

    /// <summary>Of who wears the flowers; nobody: of the whole row, to which the bride has come.</summary>
    private void LookAtHat(SceneObject view, SceneObject? star)
    {
        if (star is not null)
        {
            CutTo(view, PlaceBeforeHat(view, star));
            return;
        }
        m_RoleControl.StandTogether();
        var row = PlaceBeforeRow(view, withBride: true);
        PutBride(PlaceBesideRow, row);
        CutTo(view, row);
    }

    /// <summary>However high her hair and the flowers on it are.</summary>
    private Vector3 PlaceBeforeHat(SceneObject view, SceneObject person) =>
        PlaceBefore(view, person, Standing with { Y = m_RoleControl.m_Flower.TopOnHair.Y + Air - person.Transform.Position.Y - Belly.Y });

    private bool CutsLegs(SceneObject view, Vector3 eye) => m_RoleControl.Everybody.Any(person =>
        IsSeen(view, eye, person.Transform.Position + Hem) && !IsSeen(view, eye, person.Transform.Position + Soles));

    private static bool IsSeen(SceneObject view, Vector3 eye, Vector3 part)
    {
        var seen = Vector3.Transform(part - eye, Quaternion.Inverse(view.Transform.Rotation));
        var lens = Camera.Main!.HalfHeightThrough(view.Get<VirtualCamera>()!.FieldOfView);
        return seen.Y > seen.Z * lens && MathF.Abs(seen.X) < SkirtReach - seen.Z * lens * Camera.Main!.Aspect;
    }

    /// <summary>By how many metres the picture's edges come too near to people.</summary>
    private float CutFaces(SceneObject view, Vector3 eye)
    {
        var cut = 0f;
        foreach (var person in m_RoleControl.Everybody)
        {
            var (outside, _) = OutsideOf(view, eye, person.Transform.Position);
            cut += Math.Max(0, outside < 0 ? ArmReach + outside : (WidestSkirt - outside) * StepWeight);
        }
        return cut;
    }

    /// <summary>How far beyond the picture's edge somebody stands, and at which one: -1 for the left.</summary>
    private static (float Metres, int Side) OutsideOf(SceneObject view, Vector3 eye, Vector3 place)
    {
        var seen = Vector3.Transform(place + Belly - eye, Quaternion.Inverse(view.Transform.Rotation));
        var lens = Camera.Main!.HalfHeightThrough(view.Get<VirtualCamera>()!.FieldOfView) * Camera.Main.Aspect;
        return (MathF.Abs(seen.X) + seen.Z * lens, Math.Sign(seen.X));
    }

    /// <summary>Whoever is not in the picture stands so far aside that no bit of a skirt peeps in.</summary>
    private static void ClearEdge(SceneObject view, Vector3 eye, LumoRoleEntity person, float skirt)
    {
        if (OutsideOf(view, eye, person.Transform.Position).Metres > 0) LeavePicture(view, eye, person, skirt);
    }

    private static void LeavePicture(SceneObject view, Vector3 eye, LumoRoleEntity person, float skirt)
    {
        var (outside, side) = OutsideOf(view, eye, person.Transform.Position);
        if (outside < skirt) person.Transform.Position += new Vector3(side * (skirt - outside), 0, 0);
    }

    protected override void Aim()
    {
        AimLike("catch");
        if (m_RoleControl.Catcher?.Get<LumoRoleEntity>() is { } catcher) Frame([catcher], Catch, isRow: false);
        // Narrow photographs are taken from where she stands.
        if (m_RoleControl.Bride is { } bride) FaceView.SetSeen(bride, false);
        FaceView.LeaveOutHalves(m_ShootCamera, m_CardMakerControl.Size!.Value, m_RoleControl.Everybody.Where(p => p.Object != m_RoleControl.Catcher));
        m_RoleControl.ShineBehindCatcher(m_ShootCamera.Transform.Position);
    }

    protected override void Release() => m_RoleControl.ShineBehindCatcher(Camera.Main!.Transform.Position);
}
