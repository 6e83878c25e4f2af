/*
 * Relays the engine's gesture events to injected signals, with one handler for each kind of
 * gesture. AddListeners connects the handlers and RemoveListeners disconnects the same ones. Each
 * handler goes through HandOn, which asks EnableGesture and then dispatches the gesture or drops
 * it. enableGestureController is the one signal that is listened to here instead of dispatched: it
 * sets m_EnableGestures.
 */
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Hands gestures on to the scene, but none while a pop-up is open or touch is blocked. A pop-up that turns something itself listens to
/// the engine's gestures.
/// </summary>
public sealed class LumoTouchGestureController : GameView
{
    private bool m_EnableGestures = true;

    /// <summary>Hands them on whatever happens.</summary>
    [Setting] public bool ForceEnable { get; set; }

    [Inject] public TapGestureSignal tapGestureSignal { get; set; } = null!;
    [Inject] public DragGestureSignal dragGestureSignal { get; set; } = null!;
    [Inject] public PinchGestureSignal pinchGestureSignal { get; set; } = null!;
    [Inject] public SwipeGestureSignal swipeGestureSignal { get; set; } = null!;
    [Inject] public TwoFingerDragGestureSignal twoFingerDragGestureSignal { get; set; } = null!;
    [Inject] public TwistGestureSignal twistGestureSignal { get; set; } = null!;
    [Inject] public DownEventSignal m_DownSingal { get; set; } = null!;
    [Inject] public UpEventSignal m_UpSingal { get; set; } = null!;
    [Inject] public EnableTouchGestureSignal enableGestureController { get; set; } = null!;
    [Inject] public IModalityManager modalityManager { get; set; } = null!;

    /// <summary>
    /// ForceEnable outweighs the rest, which must otherwise all hold: with m_EnableGestures true
    /// and touch enabled, an open modal alone still gives false.
    /// </summary>
    public bool EnableGesture => ForceEnable || (m_EnableGestures && !modalityManager.IsModalPresent && LumoMainController.Instance.TouchEnable);

    protected override void AddListeners()
    {
        enableGestureController.AddListener(EnableGestureSignalEvent);
        Engine.Gestures.Tap += OnSceneTap;
        Engine.Gestures.Drag += OnSceneDrag;
        Engine.Gestures.Pinch += OnScenePinch;
        Engine.Gestures.Swipe += OnSceneSwipe;
        Engine.Gestures.TwoFingerDrag += OnSceneTwoFingerDrag;
        Engine.Gestures.Twist += OnSceneTwist;
        Engine.Gestures.FingerDown += OnSceneDown;
        Engine.Gestures.FingerUp += OnSceneUp;
    }

    /// <summary>
    /// Mirrors AddListeners line by line: a handler left on the engine's events would keep this
    /// view referenced and still being called.
    /// </summary>
    protected override void RemoveListeners()
    {
        enableGestureController.RemoveListener(EnableGestureSignalEvent);
        Engine.Gestures.Tap -= OnSceneTap;
        Engine.Gestures.Drag -= OnSceneDrag;
        Engine.Gestures.Pinch -= OnScenePinch;
        Engine.Gestures.Swipe -= OnSceneSwipe;
        Engine.Gestures.TwoFingerDrag -= OnSceneTwoFingerDrag;
        Engine.Gestures.Twist -= OnSceneTwist;
        Engine.Gestures.FingerDown -= OnSceneDown;
        Engine.Gestures.FingerUp -= OnSceneUp;
    }

    /// <summary>
    /// Keeps the last value only and doesn't count: after two false, a single true switches
    /// gestures on again.
    /// </summary>
    private void EnableGestureSignalEvent(bool enable) => m_EnableGestures = enable;

    private void OnSceneTap(TapGesture gesture) => HandOn(tapGestureSignal, gesture);

    private void OnSceneDrag(DragGesture gesture) => HandOn(dragGestureSignal, gesture);

    private void OnScenePinch(PinchGesture gesture) => HandOn(pinchGestureSignal, gesture);

    private void OnSceneSwipe(SwipeGesture gesture) => HandOn(swipeGestureSignal, gesture);

    /// <summary>
    /// Carries the same type as a one-finger drag, so the compiler wouldn't notice if the two
    /// signals were swapped.
    /// </summary>
    private void OnSceneTwoFingerDrag(DragGesture gesture) => HandOn(twoFingerDragGestureSignal, gesture);

    private void OnSceneTwist(TwistGesture gesture) => HandOn(twistGestureSignal, gesture);

    private void OnSceneDown(FingerGesture finger) => HandOn(m_DownSingal, finger);

    private void OnSceneUp(FingerGesture finger) => HandOn(m_UpSingal, finger);

    private void HandOn<T>(Signal<T> signal, T gesture)
    {
        // Asked anew for each event, and nothing is queued: a drag that began under a pop-up can
        // reach listeners from its middle, without its beginning, once the pop-up closes.
        if (EnableGesture) signal.Dispatch(gesture);
    }
}
