using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>
/// Lets a person follow a point with the eyes, over whatever clip plays: the eyes are there at once, the head comes a little after them and
/// goes back later. For tools in a hand, flying flowers, somebody who enters.
/// </summary>
public sealed class Gaze : Component
{
    /// <summary>In degrees: to the side and up, that eyes and head turn at most.</summary>
    private static readonly Vector2 EyeRange = new(20, 13), HeadRange = new(18, 10);

    /// <summary>Of a gaze up the eyes take no more: their pupils stay clear of the lids.</summary>
    private const float EyesUp = 8;

    /// <summary>The same from straight ahead, that a face may be turned away from a camera it still looks into.</summary>
    private static readonly Vector2 Meeting = new(32, 26);

    /// <summary>Of the way from the clip's eyes into a camera: large irises seem to look there before they do, and lids don't follow them.</summary>
    private const float Met = 0.65f;

    /// <summary>
    /// In degrees: how far a face that turns into a camera stays turned away from it, how far a neck turns for that at most, and from where on
    /// it is the back of a head, which stays as it is.
    /// </summary>
    private const float HalfTurned = 24, MostTurn = 34, FarthestProfile = 100;

    /// <summary>Eyes that differ by more, as a product of their turns, squint for fun.</summary>
    private const float Parallel = 0.997f;

    /// <summary>Of a glance the head takes this much.</summary>
    private const float HeadShare = 0.45f;

    /// <summary>Seconds in which the larger part of the way is done.</summary>
    private const float EyePace = 0.04f, HeadPace = 0.16f, LetGo = 0.2f;

    /// <summary>Of what the head goes down, the brows' inner ends turn up: on a bowed forehead brows look slanted, as if angry or sly.</summary>
    private const float BrowShare = 1.25f;

    private PosedBone? _head, _left, _right, _leftBrow, _rightBrow;
    private Vector2 _eyeTurn, _headTurn;
    private float _share, _lean, _bow;
    private double _letsGoAt = double.MaxValue;

    /// <summary>What to look at, in the world. None: the clip's own eyes again.</summary>
    public Vector3? Target
    {
        get;
        set => (field, _letsGoAt, _bow) = (value, double.MaxValue, 0);
    }

    /// <summary>Degrees by which the head leans towards the point besides: 3 into a brush that strokes the cheek.</summary>
    public float Lean { get; set; }

    /// <summary>By how much farther than usual the head turns to the side and up, and leaves less to the eyes: over 1 who would jump after what she sees.</summary>
    public Vector2 Eagerness { get; set; } = Vector2.One;

    /// <summary>Looks there for so many seconds.</summary>
    /// <param name="bow">Degrees that the head may go down further than usual, to what lies low before it.</param>
    public void Glance(Vector3 point, double seconds, float bow = 0)
    {
        Target = point;
        (_letsGoAt, _bow) = (Time.Now + seconds, bow);
    }

    /// <summary>For one picture, at once and with the eyes alone. Who has turned to somebody else goes on looking there, and who squints goes on squinting.</summary>
    public void LookInto(Vector3 camera)
    {
        if (!FindBones() || MathF.Abs(Quaternion.Dot(_left!.Posed, _right!.Posed)) < Parallel) return;
        var aim = AimAt(camera);
        if (MathF.Abs(aim.X) > Meeting.X || MathF.Abs(aim.Y) > Meeting.Y) return;
        var turn = Turn(Vector2.Clamp(aim, -EyeRange, EyeRange));
        _left!.Show(Quaternion.Slerp(_left.Posed, turn, Met));
        _right!.Show(Quaternion.Slerp(_right.Posed, turn, Met));
    }

    /// <summary>For one picture, at once: a profile becomes a face, still half turned to somebody else, and the eyes look into the camera.</summary>
    public void TurnInto(Vector3 camera)
    {
        if (!FindBones()) return;
        var aside = AimAt(camera).X;
        if (MathF.Abs(aside) < FarthestProfile)
            _head!.Show(_head.Posed * Turn(new Vector2(MathF.CopySign(Math.Clamp(MathF.Abs(aside) - HalfTurned, 0, MostTurn), aside), 0)));
        LookInto(camera);
    }

    /// <summary>After the picture.</summary>
    public void LookBack()
    {
        _head?.Show(_head.Posed);
        _left?.Show(_left.Posed);
        _right?.Show(_right.Posed);
    }

    public override void OnAfterFrame()
    {
        if (Time.Now >= _letsGoAt) Target = null;
        if (Target is null && _share < 0.001f) return;
        if (!FindBones()) return;
        _share = Follow(_share, Target is null ? 0 : 1, Target is null ? LetGo : EyePace);
        if (Target is { } point) TurnTo(point);
        else (_headTurn, _lean) = (Follow(_headTurn, Vector2.Zero, LetGo), Follow(_lean, 0, LetGo));
        _head!.Show(_head.Posed * Turn(_headTurn) * Roll(-_lean));
        _left!.Show(Quaternion.Slerp(_left.Posed, Turn(_eyeTurn), _share));
        _right!.Show(Quaternion.Slerp(_right.Posed, Turn(_eyeTurn), _share));
        var slant = Roll(BrowShare * Math.Max(0, -_headTurn.Y));
        _leftBrow?.Show(Quaternion.Inverse(slant) * _leftBrow.Posed);
        _rightBrow?.Show(slant * _rightBrow.Posed);
        Get<Eyelids>()?.Follow(_share * Math.Clamp(1 + _eyeTurn.Y / EyeRange.Y, 0, 1));
    }

    private void TurnTo(Vector3 point)
    {
        var (aim, range) = (AimAt(point), HeadRange * Eagerness);
        _headTurn = Follow(_headTurn, Vector2.Clamp(aim * HeadShare * Eagerness, -range - new Vector2(0, _bow), range), HeadPace);
        _eyeTurn = Follow(_eyeTurn, Vector2.Clamp(aim - _headTurn, -EyeRange, EyeRange with { Y = EyesUp }), EyePace);
        _lean = Follow(_lean, Lean * Math.Clamp(aim.X / EyeRange.X, -1, 1), HeadPace);
    }

    /// <summary>From straight ahead, in degrees.</summary>
    private Vector2 AimAt(Vector3 point)
    {
        var eyes = (_left!.Transform.Position + _right!.Transform.Position) / 2;
        var way = Vector3.Transform(point - eyes, Quaternion.Inverse(_head!.Transform.Rotation));
        return new Vector2(Degrees(way.X, way.Z), Degrees(way.Y, new Vector2(way.X, way.Z).Length()));
    }

    /// <summary>Skeletons come and go with what a person is.</summary>
    private bool FindBones()
    {
        if (_head is { Transform.Object.IsDestroyed: false }) return true;
        if (Object.FindBelow("Head") is not { } head || head.FindBelow("Eye_Left") is not { } left || head.FindBelow("Eye_Right") is not { } right) return false;
        (_head, _left, _right) = (new PosedBone(head.Transform), new PosedBone(left.Transform), new PosedBone(right.Transform));
        (_leftBrow, _rightBrow) = (Find("Brow_Left"), Find("Brow_Right"));
        return true;

        PosedBone? Find(string name) => head.FindBelow(name) is { } bone ? new PosedBone(bone.Transform) : null;
    }

    private static float Degrees(float across, float along) => float.RadiansToDegrees(MathF.Atan2(across, along));

    /// <summary>To the person's left and up.</summary>
    private static Quaternion Turn(Vector2 degrees) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(degrees.X), float.DegreesToRadians(-degrees.Y), 0);

    /// <summary>Around the way ahead, in degrees: down on the person's right side.</summary>
    private static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    private static float Follow(float now, float goal, float pace) => goal + (now - goal) * MathF.Exp(-Time.Delta / pace);

    private static Vector2 Follow(Vector2 now, Vector2 goal, float pace) => goal + (now - goal) * MathF.Exp(-Time.Delta / pace);
}
