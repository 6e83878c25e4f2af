using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// Lets a finger choose people by a tap, and turn somebody by a drag. People need a collider. What lies over them, panels or a block of
/// touch, keeps the finger from them, and the end of a drag is no tap.
/// </summary>
public sealed class PeopleTouch : GameView
{
    /// <summary>Degrees for a layout unit, the same in every window.</summary>
    private const float TurnPerUnit = -0.5f;

    private Vector2? _press;
    private bool _isUiTouched, _wasSecondDown;

    [Inject] public DragGestureSignal DragGestureSignal { get; set; } = null!;

    /// <summary>Whom a drag turns now; may be nobody.</summary>
    public Func<LumoRoleEntity?>? Turned { get; set; }

    public event Action<RoleGender>? Tapped;

    private static bool CanTouch => LumoMainController.Instance.TouchEnable && !LumoMainController.isPopupShowing && EventSystem.UnderPointer is null;

    protected override void AddListeners() => Listen(DragGestureSignal, OnSceneDrag);

    public override void OnFrame()
    {
        var isSecondDown = Input.SecondButtonDown;
        if (Input.Phase == PointerPhase.Pressed || isSecondDown && !_wasSecondDown) _press = CanTouch ? Input.Pointer : null;
        var isReleased = Input.Phase == PointerPhase.Released || !isSecondDown && _wasSecondDown;
        _wasSecondDown = isSecondDown;
        if (isReleased && _press is { } from && Vector2.Distance(from, Input.Pointer) < Math.Max(1, EventSystem.DragThreshold) && CanTouch) Tap();
    }

    private void Tap()
    {
        if (LumoRay.RaycastByScreenPos(Camera.Main!, new Vector3(Input.Pointer, 0)) is not { } hit) return;
        if (hit.Name.Contains("girl", StringComparison.OrdinalIgnoreCase)) Tapped?.Invoke(RoleGender.Female);
        else if (hit.Name.Contains("boy", StringComparison.OrdinalIgnoreCase)) Tapped?.Invoke(RoleGender.Male);
    }

    private void OnSceneDrag(DragGesture drag)
    {
        if (drag.Phase == GesturePhase.Started) _isUiTouched = EventSystem.ElementAt(drag.StartPosition) is not null;
        if (drag.Phase != GesturePhase.Updated || _isUiTouched || Turned?.Invoke() is not { } person) return;
        var turn = float.DegreesToRadians(drag.Move.X / InterfaceSpace.PixelsPerUnit * TurnPerUnit);
        person.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
    }
}
