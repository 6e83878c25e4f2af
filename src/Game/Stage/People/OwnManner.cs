using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>
/// Lays a person's own way to move over whatever plays, so that friends who do the same don't look like copies. Both arms turn as one: hands that
/// clap still meet. Who holds somebody else's hand must do without.
/// </summary>
public sealed class OwnManner : Component
{
    /// <summary>Degrees by which the trunk leans and turns to the left, arms go up, and the head leans to the left.</summary>
    private static readonly (float Lean, float Turn, float Arms, float Head)[] Manners =
        [(6, 10, 7, -7), (-6, -10, -9, 7), (-6, 7, -6, 8), (5, -8, 7, -6)];

    /// <summary>Degrees by which both arms open, so that no hand comes before a face that leans there.</summary>
    private const float Open = 6;

    /// <summary>By how much of it the manner changes while somebody moves, and in which seconds it comes back.</summary>
    private const float Change = 0.35f, Round = 5.3f;

    /// <summary>Seconds in which the larger part of the way is done.</summary>
    private const float Pace = 0.25f;

    private PosedBone? _chest, _neck, _leftArm, _rightArm;
    private float _share;
    private int _number;

    /// <summary>Any number, the same for the same manner. None: as the clip shows it.</summary>
    public int? Number
    {
        get;
        set => (field, _number) = (value, value ?? _number);
    }

    public override void OnAfterFrame()
    {
        if (Number is null && _share < 0.001f || !FindBones()) return;
        var goal = Number is null ? 0 : 1;
        _share = goal + (_share - goal) * MathF.Exp(-Time.Delta / Pace);
        var (lean, turn, arms, head) = Manners[_number % Manners.Length];
        var size = _share * (1 + Change * MathF.Sin((float)(Time.Now / Round % 1 * Math.Tau) + _number));
        _chest!.Show(_chest.Posed * Turn(Vector3.UnitY, turn * size) * Turn(Vector3.UnitZ, -lean * size));
        _neck!.Show(_neck.Posed * Turn(Vector3.UnitZ, -head * size));
        var up = Turn(Vector3.UnitX, -arms * size);
        _leftArm!.Show(Turn(Vector3.UnitZ, Open * _share) * up * _leftArm.Posed);
        _rightArm!.Show(Turn(Vector3.UnitZ, -Open * _share) * up * _rightArm.Posed);
    }

    /// <summary>Skeletons come and go with what a person is.</summary>
    private bool FindBones()
    {
        if (_chest is { Transform.Object.IsDestroyed: false }) return true;
        (_chest, _neck, _leftArm, _rightArm) = (Find("Chest"), Find("Neck"), Find("Arm_Left"), Find("Arm_Right"));
        return _chest is not null && _neck is not null && _leftArm is not null && _rightArm is not null;

        PosedBone? Find(string name) => Object.FindBelow(name) is { } bone ? new PosedBone(bone.Transform) : null;
    }

    private static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));
}
