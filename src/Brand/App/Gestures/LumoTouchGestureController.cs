using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Hands drags on to the scene, but none while a pop-up is open or touch is blocked. A pop-up that turns something itself listens to
/// the engine's gestures.
/// </summary>
public sealed class LumoTouchGestureController : GameView
{
    [Inject] public DragGestureSignal dragGestureSignal { get; set; } = null!;

    private static bool EnableGesture => LumoMainController.Instance.TouchEnable && !LumoMainController.isPopupShowing;

    protected override void AddListeners() => Engine.Gestures.Drag += OnSceneDrag;

    protected override void RemoveListeners() => Engine.Gestures.Drag -= OnSceneDrag;

    private void OnSceneDrag(DragGesture gesture)
    {
        if (EnableGesture) dragGestureSignal.Dispatch(gesture);
    }
}
