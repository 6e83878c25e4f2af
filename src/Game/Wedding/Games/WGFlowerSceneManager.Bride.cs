using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The bride looks after her flowers, and runs to her friends while the camera passes her. Close up she is between two or at their side, her face and
/// shoulders free; nobody sees her go there, for the picture changes at once.
/// </summary>
public sealed partial class WGFlowerSceneManager
{
    /// <summary>Where she runs to, seen from the middle of the row; and from there on what the picture shows of her.</summary>
    private static readonly Vector3 BesideRow = new(2.5f, 0, -0.35f), Cheering = new(0.55f, 1.6f, 0);

    /// <summary>She swings out to the left, so that she passes beside the row.</summary>
    private static readonly Vector3 Swing = new(-0.45f, 0, 0);
    private const double RunSeconds = 0.95, TurnSeconds = 0.7;

    /// <summary>She looks after her flowers before she does.</summary>
    private const double LookSeconds = 0.3;

    /// <summary>How far behind whoever has the flowers she stands, and how far to both sides such a place is looked for, in which steps.</summary>
    private const float Behind = 1.1f, Search = 2.6f, SearchStep = 0.1f;

    /// <summary>From the middle of somebody to the end of her arms as she claps, and to that of the bride's; and what the picture shows of her at least, to both sides.</summary>
    private const float Arms = 0.25f, BridesArms = 0.24f, Shoulder = 0.36f;

    /// <summary>Where flowers are held up, seen from whoever does.</summary>
    private static readonly Vector3 HeldUp = new(-0.34f, 0, 0.1f);

    /// <summary>
    /// How much worse than a picture from far away one without her is, one in which she gets a friend's place, and one in which she stands a metre
    /// farther from the middle.
    /// </summary>
    private const float MissingBride = 6, FriendsPlace = 2, Way = 0.02f;

    /// <summary>More room than this is no better.</summary>
    private const float Enough = 0.04f;

    private Vector3 PlaceBesideRow => m_RoleControl.m_DesignPalace.Transform.Position + BesideRow * new Vector3(m_RoleControl.BridesEnd, 1, 1);

    private void RunToRow(SceneObject view)
    {
        if (m_RoleControl.Bride is not { } bride) return;
        var (from, to) = (bride.Transform.Position, BeyondEdge(view, view.Transform.Position, PlaceBesideRow));
        Tweens.MoveCurved(bride.Object, Vector3.Lerp(from, to, 0.33f) + Swing, Vector3.Lerp(from, to, 0.67f) + Swing, to, RunSeconds).With(Ease.InOutSine).After(LookSeconds);
        Tweens.Rotate(bride.Object, TurnTo(to, view.Transform.Position), TurnSeconds).With(Ease.InOutSine).After(LookSeconds);
    }

    /// <summary>As the camera comes to whoever catches, its edge would cut her.</summary>
    private void LeaveFor(SceneObject view, Vector3 eye, double seconds)
    {
        if (m_RoleControl.Bride is { } bride) Tweens.Move(bride.Object, BeyondEdge(view, eye, PlaceBesideRow), seconds).With(Ease.InOutSine);
    }

    /// <summary>Where the picture shows no bit of her gown; but where she is if it shows all of her.</summary>
    private static Vector3 BeyondEdge(SceneObject view, Vector3 eye, Vector3 place)
    {
        var (outside, side) = OutsideOf(view, eye, place);
        return outside < -BridesSkirt ? place : place + new Vector3(side * Math.Max(0, BridesSkirt - outside), 0, 0);
    }

    /// <summary>To where we see her between two friends or beside them. Where there is no such place a bridesmaid leaves her own to her.</summary>
    private void ShowBride(SceneObject view, Vector3 eye, SceneObject star)
    {
        if (m_RoleControl.Bride is null) return;
        if (FindPlace(view, eye, star) is { } place) PutBride(place, eye);
        else if (FindFriend(view, eye, star) is { } friend)
        {
            PutBride(friend.Transform.Position, eye);
            LeavePicture(view, eye, friend, WidestSkirt);
        }
        else
        {
            var aside = PlaceBesideRow;
            var (outside, side) = OutsideOf(view, eye, aside);
            PutBride(aside + new Vector3(side * Math.Max(0, BridesSkirt - outside), 0, 0), eye);
        }
    }

    private void PutBride(Vector3 place, Vector3 eye)
    {
        if (m_RoleControl.Bride is not { } bride) return;
        Tweens.Cancel(bride.Object);
        (bride.Transform.Position, bride.Transform.Euler) = (place, TurnTo(place, eye));
        bride.Animation.Play(new QVAnimationData("flower_clap") { normalizedTime = Chance.Share() });
    }

    /// <summary>How bad a picture from there is for her.</summary>
    private float FaultOfBride(SceneObject view, Vector3 eye, SceneObject star) =>
        m_RoleControl.Bride is null || FindPlace(view, eye, star) is not null ? 0 : FindFriend(view, eye, star) is null ? MissingBride : FriendsPlace;

    /// <summary>A bridesmaid who is in the picture.</summary>
    private LumoRoleEntity? FindFriend(SceneObject view, Vector3 eye, SceneObject star) =>
        m_RoleControl.girlList.Find(g => g.Object != star && OutsideOf(view, eye, g.Transform.Position).Metres < -Shoulder);

    private Vector3? FindPlace(SceneObject view, Vector3 eye, SceneObject star)
    {
        var middle = star.Transform.Position;
        Vector3? best = null;
        var most = float.MinValue;
        for (var aside = -Search; aside <= Search; aside += SearchStep)
        {
            var place = middle + new Vector3(aside, 0, -Behind);
            var room = RoomAt(view, eye, place, star);
            var worth = Math.Min(room, Enough) - Way * MathF.Abs(aside);
            if (room > 0 && worth > most) (best, most) = (place, worth);
        }
        return best;
    }

    /// <summary>As a slope from the eye: below 0 somebody hides her, or the picture's edge cuts her.</summary>
    private float RoomAt(SceneObject view, Vector3 eye, Vector3 place, SceneObject star)
    {
        var far = eye.Z - place.Z;
        var room = -(OutsideOf(view, eye, place).Metres + Shoulder) / far;
        if (room <= 0) return room;
        // Whoever isn't in the picture will stand farther aside.
        foreach (var person in m_RoleControl.Everybody)
            if (OutsideOf(view, eye, person.Transform.Position).Metres <= 0) room = Math.Min(room, Beside(person.Transform.Position));
        return Math.Min(room, Beside(star.Transform.Position + HeldUp));

        float Beside(Vector3 other)
        {
            var near = eye.Z - other.Z;
            return MathF.Abs((place.X - eye.X) / far - (other.X - eye.X) / near) - Arms / near - BridesArms / far;
        }
    }

    private static Vector3 TurnTo(Vector3 place, Vector3 eye) => new(0, float.RadiansToDegrees(MathF.Atan2(eye.X - place.X, eye.Z - place.Z)), 0);
}
