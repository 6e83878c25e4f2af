using System.Numerics;

namespace Engine;

/// <summary>
/// Gestures over the whole screen, whatever lies below. One finger taps, swipes and drags; two drag, pinch and twist; never both at
/// once. With a mouse the right button drags like two fingers and the wheel pinches.
/// </summary>
public static class Gestures
{
    /// <summary>How far the fingers of a pinch move for a step of the wheel, in pixels.</summary>
    private const float WheelPinch = 40;

    private static readonly OneFinger One = new();
    private static readonly TwoFingers Two = new();
    private static bool _enabled = true;
    private static int _fingers;

    /// <summary>After two fingers one may stay; until it is lifted, it makes no gesture, or it would tap then.</summary>
    private static bool _isRest;
    /// <summary>Fingers that were down before gestures were switched on make none until all are lifted: they meant something else.</summary>
    private static bool _isLeftOver;

    private static Vector2 _first, _second;

    public static bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled && !value) Change(0, false);
            else if (!_enabled && value) _isLeftOver = CountFingers() > 0;
            _enabled = value;
        }
    }

    public static event Action<TapGesture>? Tap { add => TapHandlers += value; remove => TapHandlers -= value; }
    public static event Action<SwipeGesture>? Swipe { add => SwipeHandlers += value; remove => SwipeHandlers -= value; }
    public static event Action<DragGesture>? Drag { add => DragHandlers += value; remove => DragHandlers -= value; }
    public static event Action<DragGesture>? TwoFingerDrag { add => TwoFingerDragHandlers += value; remove => TwoFingerDragHandlers -= value; }
    public static event Action<PinchGesture>? Pinch { add => PinchHandlers += value; remove => PinchHandlers -= value; }
    public static event Action<TwistGesture>? Twist { add => TwistHandlers += value; remove => TwistHandlers -= value; }
    public static event Action<FingerGesture>? FingerDown { add => DownHandlers += value; remove => DownHandlers -= value; }
    public static event Action<FingerGesture>? FingerUp { add => UpHandlers += value; remove => UpHandlers -= value; }

    internal static Action<TapGesture>? TapHandlers { get; private set; }
    internal static Action<SwipeGesture>? SwipeHandlers { get; private set; }
    internal static Action<DragGesture>? DragHandlers { get; private set; }
    internal static Action<DragGesture>? TwoFingerDragHandlers { get; private set; }
    internal static Action<PinchGesture>? PinchHandlers { get; private set; }
    internal static Action<TwistGesture>? TwistHandlers { get; private set; }
    private static Action<FingerGesture>? DownHandlers { get; set; }
    private static Action<FingerGesture>? UpHandlers { get; set; }

    /// <summary>How far a finger trembles without moving, in pixels.</summary>
    internal static float Tolerance => Host.Platform.DotsPerInch * 0.06f;

    internal static void Run()
    {
        if (!_enabled) return;
        var fingers = CountFingers();
        _isLeftOver &= fingers > 0;
        if (_isLeftOver) return;
        if (fingers > 0) _first = _second = Input.Pointer;
        if (Input.Touches.Count > 0) _second = Input.Touches[0].Position;
        if (fingers != _fingers) Change(fingers);
        else if (fingers == 1 && !_isRest) One.Move(_first);
        else if (fingers == 2) Two.Move(_first, _second);
        if (Input.Wheel != 0 && fingers == 0) TurnWheel(Input.Wheel * WheelPinch);
    }

    private static int CountFingers()
    {
        var fingers = (Input.IsPointerDown ? 1 : 0) + Input.Touches.Count;
        // The right button is two fingers in one place.
        return fingers == 0 && Input.SecondButtonDown ? 2 : fingers;
    }

    private static void Change(int fingers, bool isLifted = true)
    {
        var before = _fingers;
        _fingers = fingers;
        if (before == 1 && !_isRest) One.End(isLifted && fingers == 0);
        else if (before == 2) Two.End();
        for (var i = before; i < fingers; i++) Guard.Raise(DownHandlers, new FingerGesture(i, i == 0 ? _first : _second));
        for (var i = before - 1; i >= fingers; i--) Guard.Raise(UpHandlers, new FingerGesture(i, i == 0 ? _first : _second));
        _isRest = fingers == 1 && before > 1;
        if (fingers == 1 && !_isRest) One.Begin(_first);
        else if (fingers == 2) Two.Begin(_first, _second);
    }

    private static void TurnWheel(float change)
    {
        var gap = Host.Platform.ScreenSize.Y / 4;
        Guard.Raise(PinchHandlers, new PinchGesture(GesturePhase.Started, Input.Pointer, 0, gap));
        Guard.Raise(PinchHandlers, new PinchGesture(GesturePhase.Updated, Input.Pointer, change, gap + change));
        Guard.Raise(PinchHandlers, new PinchGesture(GesturePhase.Ended, Input.Pointer, 0, gap + change));
    }

    internal static void Reset()
    {
        (TapHandlers, SwipeHandlers, DragHandlers, TwoFingerDragHandlers) = (null, null, null, null);
        (PinchHandlers, TwistHandlers, DownHandlers, UpHandlers) = (null, null, null, null);
        (_enabled, _fingers, _isRest, _isLeftOver) = (true, 0, false, false);
    }
}
