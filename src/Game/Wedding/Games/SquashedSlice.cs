using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>What is left of a thrown slice: it sticks to a cheek until everybody has seen what it was, and then it drops.</summary>
public sealed class SquashedSlice : Component
{
    /// <summary>On the left cheek, as the head sees it, in metres: over the eye that the cream covers, and clear of the mouth.</summary>
    private static readonly Vector3 Cheek = new(0.082f, 0.157f, 0.130f);

    /// <summary>People of this scene are nearly as large.</summary>
    private const float Size = 1.45f;

    private const double PressSeconds = 0.16, StickSeconds = 0.42, FallSeconds = 0.42;
    private const float Slip = 0.09f, Depth = 1.1f, Tilt = 1.2f;

    private Transform? _head;
    private Vector3 _place;
    private Quaternion _turn;
    private float _fall;

    /// <param name="side">Of the face: 1 for the left one.</param>
    public void Hit(LumoRoleEntity? loser, int side)
    {
        _head = loser?.Object.FindBelow("Head")?.Transform;
        _place = Cheek with { X = Cheek.X * side };
        _turn = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(_place.X, _place.Z), -0.1f, -0.16f * side);
        _fall = 0;
        Object.SetActive(_head is not null);
        Transform.LocalScale = new Vector3(0.8f, 0.8f, 1.7f) * Size;
        Tweens.Scale(Object, new Vector3(Size), PressSeconds).With(Ease.OutBack);
        Tweens.Value(0, 1, FallSeconds, share => _fall = share, this).With(Ease.InQuad).After(StickSeconds).OnComplete(() => Object.SetActive(false));
    }

    public override void OnAfterFrame()
    {
        if (_head is null or { Object.IsDestroyed: true }) return;
        var away = Vector3.Transform(Vector3.UnitZ, _head.Rotation * _turn) * (Slip * MathF.Min(1, 6 * _fall));
        Transform.Position = _head.ToWorld(_place) + away - Vector3.UnitY * (Depth * _fall);
        Transform.Rotation = _head.Rotation * _turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, Tilt * _fall);
    }
}
