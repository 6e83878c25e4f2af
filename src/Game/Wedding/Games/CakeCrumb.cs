using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>One lump of a slice that has burst in a face: it sticks in the cream, slips, and drops, each in its own time.</summary>
public sealed class CakeCrumb : Component
{
    /// <summary>On the left cheek, as the head sees it, in metres: over the eye that the cream covers, and clear of the mouth.</summary>
    private static readonly Vector3 Cheek = new(0.080f, 0.157f, 0.134f);

    /// <summary>Of all crumbs: where each lies on the cheek, seen from its middle, and how large it is.</summary>
    private static readonly Vector3[] Spots =
    [
        new(0.002f, 0.006f, 1.3f), new(0.044f, 0.034f, 0.95f), new(-0.036f, 0.040f, 0.85f), new(0.040f, -0.028f, 1.05f), new(-0.030f, -0.034f, 0.8f),
        new(0.008f, 0.068f, 0.7f), new(0.012f, -0.066f, 0.65f),
    ];

    /// <summary>People of this scene are nearly as large.</summary>
    private const float Size = 1.3f;

    /// <summary>A cheek is round.</summary>
    private const float Bend = 3.4f;

    private const float FirstSeconds = 0.06f, LastSeconds = 0.5f, FallSeconds = 0.6f, Gravity = 6.5f;

    /// <summary>In metres: how far it slips before it lets go.</summary>
    private const float Slip = 0.03f;

    private Transform? _head;
    private Vector3 _place, _way, _from;
    private Quaternion _turn, _lies;
    private float _age, _sticks, _spin;

    public static int Count => Spots.Length;

    /// <param name="crumbs">As many as <see cref="Count"/>.</param>
    /// <param name="loser">Has them in the face.</param>
    /// <param name="side">Of it: 1 for the left one.</param>
    public static void Burst(List<CakeCrumb> crumbs, LumoRoleEntity? loser, int side)
    {
        if (loser?.Object.FindBelow("Head")?.Transform is not { } head) return;
        for (var i = 0; i < crumbs.Count; i++) crumbs[i].Hit(head, Spots[i], side);
    }

    private void Hit(Transform head, Vector3 spot, int side)
    {
        var middle = Cheek with { X = Cheek.X * side };
        var face = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(middle.X, middle.Z), 0, 0);
        var (x, y) = (spot.X * side, spot.Y);
        (_head, _age, _from) = (head, 0, default);
        _place = middle + Vector3.Transform(new Vector3(x, y, -Bend * (x * x + y * y)), face);
        _turn = face * Quaternion.CreateFromYawPitchRoll(Chance.Between(-2, 2), Chance.Between(-0.3f, 1.1f), Chance.Between(-1.1f, 1.1f));
        _way = Vector3.Transform(new Vector3(8 * x, 0.3f, Chance.Between(0.4f, 0.7f)), face);
        (_sticks, _spin) = (Chance.Between(FirstSeconds, LastSeconds), Chance.Between(-9, 9));
        Transform.LocalScale = new Vector3(Size * spot.Z);
        Object.SetActive(true);
    }

    public override void OnAfterFrame()
    {
        if (_head is null or { Object.IsDestroyed: true }) return;
        _age += Time.Delta;
        var falls = _age - _sticks;
        if (falls <= 0 || _from == default)
        {
            var slipped = Math.Clamp(_age / _sticks, 0, 1);
            _from = _head.ToWorld(_place) - Vector3.UnitY * (Slip * slipped * slipped);
            _lies = _head.Rotation * _turn;
        }
        var now = MathF.Max(0, falls);
        Transform.Position = _from + Vector3.Transform(_way, _head.Rotation) * now - Vector3.UnitY * (Gravity / 2 * now * now);
        Transform.Rotation = _lies * Quaternion.CreateFromAxisAngle(Vector3.UnitX, _spin * now);
        if (now > FallSeconds) Object.SetActive(false);
    }
}
