using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>As soon as the bride has thrown her flowers she runs to her friends, and cheers behind them: her face is free, and she hides nobody's.</summary>
public sealed partial class WGFlowerSceneManager
{
    /// <summary>Where she runs to, seen from the middle of the row; and from there on what the picture shows of her.</summary>
    private static readonly Vector3 BesideRow = new(2.15f, 0, -1.2f), Cheering = new(0.5f, 1.6f, 0);

    /// <summary>So far from the middle of the row somebody stands at its side.</summary>
    private const float Middle = 0.2f;

    /// <summary>She swings out to the left, so that she passes beside the row.</summary>
    private static readonly Vector3 Swing = new(-0.45f, 0, 0);
    private const double RunSeconds = 0.95, StepSeconds = 0.7, SecondsForMetre = 0.35;

    /// <summary>How far behind whoever has the flowers she stands, and how far to both sides such a place is looked for, in which steps.</summary>
    private const float Behind = 1.3f, Search = 2.6f, SearchStep = 0.1f;

    /// <summary>From the middle of a head to its hair's edge, and to hers with a little air; and what the picture shows of her at least, to both sides.</summary>
    private const float Hair = 0.18f, BridesHair = 0.23f, Shoulder = 0.3f;

    /// <summary>Where flowers are held up, seen from whoever does.</summary>
    private static readonly Vector3 HeldUp = new(-0.34f, 0, 0.1f);

    /// <summary>How much worse than a picture from far away one without her is, and one for which she has to run a metre.</summary>
    private const float MissingBride = 2, RunWeight = 0.12f;

    /// <summary>More room than this is no better, and how much worse a place is that lies a metre farther away.</summary>
    private const float Enough = 0.04f, Way = 0.02f;

    private Vector3 PlaceBeside(int side) => m_RoleControl.m_DesignPalace.Transform.Position + BesideRow * new Vector3(side, 1, 1);

    /// <summary>The end of the row that is nearer to who catches in the end: then she has no long way. After her throw she comes from the left.</summary>
    private Vector3 PlaceBesideCatcher =>
        PlaceBeside(m_RoleControl.Catcher?.Parent?.Transform.Position.X > m_RoleControl.m_DesignPalace.Transform.Position.X + Middle ? 1 : -1);

    private void RunToRow(SceneObject view)
    {
        if (m_RoleControl.Bride is not { } bride) return;
        var (from, to) = (bride.Transform.Position, PlaceBeside(-1));
        Tweens.MoveCurved(bride.Object, Vector3.Lerp(from, to, 0.33f) + Swing, Vector3.Lerp(from, to, 0.67f) + Swing, to, RunSeconds).With(Ease.InOutSine);
        TurnTo(bride, to, view.Transform.Position);
    }

    private void StepBesideRow(SceneObject view)
    {
        if (m_RoleControl.Bride is { } bride) Walk(bride, PlaceBesideCatcher, view.Transform.Position);
    }

    /// <summary>To where we see her between two heads or beside them. Where there is no such place she waits outside the picture.</summary>
    private void ShowBehind(SceneObject view, Vector3 eye, SceneObject star)
    {
        if (m_RoleControl.Bride is not { } bride) return;
        if (FindBehind(view, eye, star) is { } place) Walk(bride, place, eye);
        else
        {
            var aside = PlaceBesideCatcher;
            var (outside, side) = OutsideOf(view, eye, aside);
            Walk(bride, aside + new Vector3(side * Math.Max(0, BridesSkirt - outside), 0, 0), eye);
        }
    }

    /// <summary>How bad a picture from there is for her.</summary>
    private float WayOfBride(SceneObject view, Vector3 eye, SceneObject star)
    {
        if (m_RoleControl.Bride is null) return 0;
        return FindBehind(view, eye, star) is { } place ? MathF.Abs(place.X - PlaceBesideCatcher.X) * RunWeight : MissingBride;
    }

    private Vector3? FindBehind(SceneObject view, Vector3 eye, SceneObject star)
    {
        var (middle, start) = (star.Transform.Position, PlaceBesideCatcher.X);
        Vector3? best = null;
        var most = float.MinValue;
        for (var aside = -Search; aside <= Search; aside += SearchStep)
        {
            var place = middle + new Vector3(aside, 0, -Behind);
            var room = RoomAt(view, eye, place, star);
            var worth = Math.Min(room, Enough) - Way * MathF.Abs(place.X - start);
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
        foreach (var person in m_RoleControl.Everybody) room = Math.Min(room, Beside(person.Transform.Position));
        return Math.Min(room, Beside(star.Transform.Position + HeldUp));

        float Beside(Vector3 head)
        {
            var near = eye.Z - head.Z;
            return MathF.Abs((place.X - eye.X) / far - (head.X - eye.X) / near) - Hair / near - BridesHair / far;
        }
    }

    private static void Walk(LumoRoleEntity bride, Vector3 place, Vector3 eye)
    {
        Tweens.Cancel(bride.Object);
        var seconds = Math.Max(StepSeconds, Vector3.Distance(bride.Transform.Position, place) * SecondsForMetre);
        Tweens.Move(bride.Object, place, seconds).With(Ease.InOutSine);
        TurnTo(bride, place, eye);
    }

    private static void TurnTo(LumoRoleEntity bride, Vector3 place, Vector3 eye) =>
        Tweens.Rotate(bride.Object, new Vector3(0, float.RadiansToDegrees(MathF.Atan2(eye.X - place.X, eye.Z - place.Z)), 0), StepSeconds).With(Ease.InOutSine);
}
