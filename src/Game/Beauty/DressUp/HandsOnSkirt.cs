using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Clips know nothing of gowns: hands that would sink into a wide skirt lie on it instead, a little to the front, where they are seen.</summary>
internal sealed class HandsOnSkirt : Component
{
    /// <summary>Half of a hand's thickness, and how far from the wrist its fingers reach, in metres.</summary>
    private const float Palm = 0.03f, Fingers = 0.1f;

    /// <summary>In metres: a hand that is as deep in the skirt comes forward all the way.</summary>
    private const float Deep = 0.05f;

    /// <summary>As a share of the way round from the side to the front.</summary>
    private const float Forward = 0.45f;

    /// <summary>Degrees by which the skirt is held up: until the first it lies as at rest, from the second on hands are wherever the clip wants them.</summary>
    private const float Resting = 15, Held = 35;

    /// <summary>
    /// A wrist that is so high above the floor, and no further to the front, belongs to a hand on the waist: it rests there as the clip lays it,
    /// as near as the skirt allows. From the second number on this is certain.
    /// </summary>
    private static readonly (float No, float Yes) WaistHeight = (0.775f, 0.795f), BesideWaist = (0.1f, 0.06f);

    /// <summary>Metres by which a hand on the waist goes up, out of a skirt that is wide from there on: beside it, it would hold the air.</summary>
    private const float MostRise = 0.045f;

    /// <summary>Halvings of that until it is right to a millimetre.</summary>
    private const int RiseSteps = 6;

    /// <summary>Of an arm's length: it never looks locked.</summary>
    private const float MostStretch = 0.985f;

    /// <summary>Of the hips' bone above the floor, at rest.</summary>
    private const float HipHeight = 0.68f;

    private readonly Arm?[] _arms = new Arm?[2];
    private LumoRoleEntity _person = null!;
    private Transform? _body, _front;
    private SkirtShape? _skirt;

    public LumoRoleEntity Person
    {
        get => _person;
        set
        {
            _person = value;
            (_body, _front) = (Bone("Body"), Bone("Skirt_Front"));
            (_arms[0], _arms[1]) = (Find("Left", 1), Find("Right", -1));
            value.Dress.OnRendererChanged += Forget;
        }
    }

    private Transform? Bone(string name) => _person.Object.FindBelow(name)?.Transform;

    private Arm? Find(string side, int sign) =>
        Bone($"Arm_{side}") is { } upper && Bone($"Forearm_{side}") is { } lower && Bone($"Hand_{side}") is { } hand && Bone($"Fingers_{side}") is { } fingers
            ? new Arm(upper, lower, hand, fingers, sign) : null;

    private void Forget(SkinnedRenderer renderer, bool isWorn) => _skirt = null;

    /// <summary>The person lives on.</summary>
    public override void OnDestroyed() => _person.Dress.OnRendererChanged -= Forget;

    public override void OnAfterFrame()
    {
        if (_body is not { Object.IsDestroyed: false } body) return;
        _skirt ??= new SkirtShape(_person);
        var lift = _front is null ? 0 : float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(_front.LocalRotation.W))));
        var share = Math.Clamp((Held - lift) / (Held - Resting), 0, 1);
        if (share == 0) return;
        foreach (var arm in _arms)
            if (arm is not null) Lay(arm, body, share);
    }

    private void Lay(Arm arm, Transform body, float share)
    {
        var (turn, middle) = (body.Rotation, body.Position);
        var wrist = arm.Hand.Position;
        var seen = Vector3.Transform(wrist - middle, Quaternion.Inverse(turn));
        var hangs = 1 - Way(WaistHeight, seen.Y + HipHeight) * Way(BesideWaist, seen.Z);
        var tip = wrist + Vector3.Normalize(arm.Fingers.Position - wrist) * Fingers;
        var rise = (1 - hangs) * RiseOf(seen, Vector3.Transform(tip - middle, Quaternion.Inverse(turn)));
        var (laidWrist, laidTip) = (Out(wrist), Out(tip));
        if (laidWrist == wrist && laidTip == tip) return;
        var held = arm.Hand.Rotation;
        arm.Reach(laidWrist, MostStretch);
        arm.Hand.Rotation = Arm.Between(tip - wrist, laidTip - arm.Hand.Position) * held;

        Vector3 Out(Vector3 point)
        {
            var local = Vector3.Transform(point - middle, Quaternion.Inverse(turn)) + new Vector3(0, rise, 0);
            return middle + Vector3.Transform(Vector3.Lerp(local, OnSkirt(local, arm.Side, hangs), share), turn);
        }
    }

    /// <summary>The least by which a hand with its wrist and fingertips there comes out of the skirt.</summary>
    private float RiseOf(Vector3 wrist, Vector3 tip)
    {
        if (!IsInside(0)) return 0;
        var (inside, outside) = (0f, MostRise);
        for (var i = 0; i < RiseSteps; i++)
        {
            var middle = (inside + outside) / 2;
            if (IsInside(middle)) inside = middle;
            else outside = middle;
        }
        return outside;

        bool IsInside(float rise) => IsInSkirt(wrist, rise) || IsInSkirt(tip, rise);
    }

    private bool IsInSkirt(Vector3 point, float rise)
    {
        var reach = _skirt!.ReachAt(point.Y + rise + HipHeight);
        return reach.X > 0 && reach.Y > 0 && (new Vector2(point.X, point.Z) / reach).LengthSquared() < 1;
    }

    private static float Way((float No, float Yes) bounds, float value) => Math.Clamp((value - bounds.No) / (bounds.Yes - bounds.No), 0, 1);

    /// <summary>Seen from the hips.</summary>
    /// <param name="hangs">0 for a hand that rests on the waist.</param>
    private Vector3 OnSkirt(Vector3 point, int side, float hangs)
    {
        var reach = _skirt!.ReachAt(point.Y + HipHeight);
        if (reach.X == 0 || reach.Y <= 0) return point;
        reach += new Vector2(Palm * hangs);
        var round = new Vector2(point.X, point.Z) / reach;
        var length = round.Length();
        if (length >= 1) return point;
        var depth = Math.Min(1, (1 - length) * reach.X / Deep);
        var angle = MathF.Atan2(round.Y, round.X * side);
        angle += Math.Max(0, Forward * MathF.PI / 2 - angle) * depth * hangs;
        return new Vector3(MathF.Cos(angle) * side * reach.X, point.Y, MathF.Sin(angle) * reach.Y);
    }
}
