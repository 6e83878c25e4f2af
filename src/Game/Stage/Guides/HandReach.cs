using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// How a guiding hand reaches for something: its fingertip on the edge, so that the picture there stays in sight; from below, from a
/// side or from above, wherever it hides least of all buttons and faces and stays on the screen.
/// </summary>
internal static class HandReach
{
    /// <summary>Layout units from the target's middle to the fingertip at most, and how far that reaches over the edge.</summary>
    private const float Farthest = 120, Inside = 12;

    /// <summary>What lies outside the screen weighs so many times as much as what lies on a button.</summary>
    private const float Outside = 20;

    /// <summary>Layout units by which a hand may leave the screen: its picture is a little larger than what is drawn there.</summary>
    private static readonly Vector2 Margin = new(4);

    /// <summary>From above a hand hides whoever sits there: it comes so only if a side is worse by this much, in square layout units.</summary>
    private const float Above = 6000;

    /// <summary>Degrees; a hand from a side hangs a little, and one that comes to a lower corner points to the middle.</summary>
    private const float Slant = 72, CornerSlant = 36;

    /// <summary>Where corners are, as a share of the way to both edges: on a round button, too.</summary>
    private const float Corner = 0.8f;

    /// <summary>The same on a card of a list: at its corner, a fingertip would mean the gap between two.</summary>
    private const float CornerOfCard = 0.15f;

    /// <summary>Cards of a list are many, and only one is meant: a hand on another one hides less than on a button that stands alone.</summary>
    private const float Card = 0.5f;

    /// <summary>Seen from the middle of the hand's picture, while the finger points up and the thumb is on the left; a slanted one has its picture's empty corners at the sides.</summary>
    private static readonly Vector2 Tip = new(-20, 62), HalfSize = new(56, 66), SlantedHalfSize = new(52, 58);

    /// <summary>Of a face, in metres, as the head sees it.</summary>
    private static readonly Vector3 FaceMiddle = new(0, 0.14f, 0.04f);
    private const float FaceRadius = 0.17f;

    private static readonly Vector2[] Sides = [-Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX], AllSides = [.. Sides, new(1, -1), new(-1, -1), Vector2.UnitY];

    /// <param name="hand">Its picture; the parent stands on the target, and is mirrored for a hand that comes from the left.</param>
    /// <param name="target">What is to be pressed, or a spot on it.</param>
    public static void PointAt(SceneObject hand, SceneObject target)
    {
        var middle = At(target.Transform.Position);
        var canvas = target.GetInParents<Canvas>();
        var (pressed, notYet) = (SceneObject.FindAll<LumoUINormalButton>().Where(IsBeside).ToList(), SceneObject.FindAll<NotYetButton>().Where(IsBeside));
        var buttons = ((IEnumerable<Component>)[.. pressed, .. notYet]).Select(static b => (Area: AreaOf(b.Object), Weight: b.GetInParents<ScrollView>() is null ? 1 : Card)).ToList();
        // A spot may lie above what it means, as on a list whose cards come and go.
        var own = target.GetInParents<LumoUINormalButton>() ?? pressed.Find(b => IsBelow(AreaOf(b.Object)));
        var edges = own is not null ? WithBadge(own) : buttons.Find(b => IsBelow(b.Area)) is { Weight: > 0 } below ? below.Area : AreaOf(target);
        Lay(hand, middle, edges, [.. buttons, .. Faces().Select(static f => (f, 1f))], AllSides, own?.GetInParents<ScrollView>() is null ? Corner : CornerOfCard);
        if (hand.Parent!.GetInChildren<GuideCircle>(includeInactive: true) is not { } circle) return;
        var isLively = target.Get<GuideSpot>() is { isLively: true };
        circle.Object.SetActive(!isLively);
        if (isLively || (own is not null && circle.TryFrame(own.Object))) return;
        var reach = Vector2.Max(edges.Max - middle, middle - edges.Min);
        circle.GrowFrom(2 * Math.Min(reach.X, reach.Y));

        bool IsBeside(Component button) => button.GetInParents<Canvas>() == canvas;
        bool IsBelow((Vector2, Vector2) area) => Shared(area, (middle, middle + Vector2.One)) > 0;
    }

    /// <summary>Takes something at this place in the world. Gives the way to the side where the hand is.</summary>
    /// <param name="hand">As above.</param>
    /// <param name="place">Of the fingertip.</param>
    /// <param name="side">Where it comes from; none for below, unless that is outside the screen.</param>
    public static Vector3 Hold(SceneObject hand, Vector3 place, Vector2? side = null) =>
        new(Lay(hand, At(place), (At(place), At(place)), [], side is { } only ? [only] : Sides) * InterfaceSpace.Scale, 0);

    /// <summary>Of the people behind the interface.</summary>
    private static IEnumerable<(Vector2 Min, Vector2 Max)> Faces()
    {
        if (Camera.Main is not { } camera || LumoMainController.isPopupShowing) yield break;
        var aside = Vector3.Transform(Vector3.UnitX, camera.Transform.Rotation) * FaceRadius;
        foreach (var person in SceneObject.FindAll<LumoRoleEntity>())
        {
            if (!person.Object.ActiveInHierarchy || person.Body.GetBone(LumoRoleBoneID.Head)?.ToWorld(FaceMiddle) is not { } face) continue;
            var seen = camera.WorldToScreen(face);
            if (seen.Z <= 0) continue;
            var (middle, edge) = (At(InterfaceSpace.ToWorld(seen.AsVector2())), At(InterfaceSpace.ToWorld(camera.WorldToScreen(face + aside).AsVector2())));
            var reach = new Vector2(Vector2.Distance(middle, edge));
            yield return (middle - reach, middle + reach);
        }
    }

    /// <summary>Gives the side that it lies on.</summary>
    private static Vector2 Lay(SceneObject hand, Vector2 middle, (Vector2 Min, Vector2 Max) edges, List<((Vector2, Vector2) Area, float Weight)> buttons, Vector2[] sides, float corner = Corner)
    {
        var screen = (-InterfaceSpace.Size / 2 - Margin, InterfaceSpace.Size / 2 + Margin);
        var isMirrored = hand.Transform.Parent!.LocalScale.X < 0;
        var pose = Array.ConvertAll(sides, PoseFrom).MinBy(p =>
        {
            var half = p.Side.X == 0 ? HalfSize : p.Side.Y == 0 ? new Vector2(HalfSize.Y, HalfSize.X) : SlantedHalfSize;
            var area = (middle + p.Place - half, middle + p.Place + half);
            return (p.Side.Y > 0 ? Above : 0) + buttons.Sum(b => b.Weight * Shared(area, b.Area)) + Outside * (Shared(area, area) - Shared(area, screen));
        });
        var mirror = isMirrored ? -1 : 1;
        hand.Rect!.AnchoredPosition = pose.Place * new Vector2(mirror, 1);
        hand.Transform.LocalEuler = new Vector3(0, 0, pose.Turn * mirror);
        hand.Transform.LocalScale = new Vector3(pose.Thumb * mirror, 1, 1);
        return pose.Side;

        // The thumb is always above, or where the parent has it.
        (Vector2 Side, Vector2 Place, float Turn, int Thumb) PoseFrom(Vector2 side)
        {
            var edge = new Vector2(side.X > 0 ? edges.Max.X - middle.X : middle.X - edges.Min.X, side.Y > 0 ? edges.Max.Y - middle.Y : middle.Y - edges.Min.Y);
            var isCorner = side is not { X: 0 } and not { Y: 0 };
            var reach = Vector2.Clamp(isCorner ? edge * corner : edge - new Vector2(Inside), Vector2.Zero, new Vector2(Farthest));
            var thumb = side.X > 0 || (side.X == 0 && isMirrored) ? -1 : 1;
            var turn = side.Y > 0 ? 180 : side.X * (isCorner ? CornerSlant : Slant);
            var tip = Vector2.Transform(Tip * new Vector2(thumb, 1), Matrix3x2.CreateRotation(float.DegreesToRadians(turn)));
            return (side, side * reach - tip, turn, thumb);
        }
    }

    private static Vector2 At(Vector3 world) => new Vector2(world.X, world.Y) / InterfaceSpace.Scale;

    /// <summary>The picture on the edge of a done button belongs to it, and is to be seen, too.</summary>
    private static (Vector2 Min, Vector2 Max) WithBadge(LumoUINormalButton button)
    {
        var own = AreaOf(button.Object);
        if (button.Get<NextBadge>()?.badge is not { ActiveSelf: true } badge) return own;
        var area = AreaOf(badge);
        return (Vector2.Min(own.Min, area.Min), Vector2.Max(own.Max, area.Max));
    }

    private static (Vector2 Min, Vector2 Max) AreaOf(SceneObject o) => o.Rect is { } rect
        ? (At(o.Transform.ToWorld(new Vector3(rect.Min, 0))), At(o.Transform.ToWorld(new Vector3(rect.Max, 0))))
        : (At(o.Transform.Position), At(o.Transform.Position));

    /// <summary>How much of two areas is the same.</summary>
    private static float Shared((Vector2 Min, Vector2 Max) one, (Vector2 Min, Vector2 Max) other)
    {
        var size = Vector2.Max(Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min), Vector2.Zero);
        return size.X * size.Y;
    }
}
