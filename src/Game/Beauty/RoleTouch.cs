using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// Fingers on the people of a scene: a tap tells who was meant, a drag turns whoever is in front. What begins or ends on the interface, and
/// what ends a drag, means nobody.
/// </summary>
public sealed class RoleTouch : GameView
{
    /// <summary>For each layout unit that the finger moves; the front follows it.</summary>
    private const float Degrees = 0.5f;

    private bool _isUiTouched, _isDrag;

    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public DragGestureSignal DragGestureSignal { get; set; } = null!;
    [Inject] public DownEventSignal DownEventSignal { get; set; } = null!;
    [Inject] public UpEventSignal UpEventSignal { get; set; } = null!;

    /// <summary>Whether a drag may turn the person now.</summary>
    public Func<bool>? CanTurn { get; set; }

    public event Action<RoleGender>? OnTapped;

    protected override void AddListeners()
    {
        Listen(DownEventSignal, finger => (_isDrag, _isUiTouched) = (false, IsUiTouched(finger.Position)));
        Listen(DragGestureSignal, OnDrag);
        Listen(UpEventSignal, OnUp);
    }

    /// <summary>Lets somebody be tapped. People stay the same from scene to scene, so they may know it already.</summary>
    public static void InitPlayerCollider(LumoRoleEntity person)
    {
        var collider = person.Object.GetOrAdd<CapsuleCollider>();
        (collider.Center, collider.Radius, collider.Height) = (new Vector3(0, 0.8f, 0), 0.3f, 2);
    }

    private static bool IsUiTouched(Vector2 screen) => EventSystem.ElementAt(screen) is not null;

    private void OnDrag(DragGesture drag)
    {
        _isDrag = true;
        if (drag.Phase != GesturePhase.Updated || _isUiTouched || CanTurn?.Invoke() == false || RoleControl.CurRole is not { } person) return;
        person.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(drag.Move.X / InterfaceSpace.PixelsPerUnit * Degrees));
    }

    private void OnUp(FingerGesture finger)
    {
        if (_isDrag || _isUiTouched || IsUiTouched(finger.Position)) return;
        if (!LumoRay.RaycastByScreenPos(new Vector3(finger.Position, 0), out var hit) || GenderOf(hit.Collider) is not (var gender and not RoleGender.None)) return;
        TouchConfetti.LeaveOut();
        OnTapped?.Invoke(gender);
    }

    private static RoleGender GenderOf(Collider collider) => collider.Get<LumoRoleEntity>()?.RoleHolder.id switch
    {
        nameof(GameRoleID.Girl) => RoleGender.Female,
        nameof(GameRoleID.Boy) => RoleGender.Male,
        _ => RoleGender.None,
    };
}
