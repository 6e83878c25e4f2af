/*
 * Follows two fingers by their middle, their gap and the angle of the line between them, and
 * raises drag, pinch and twist gestures from the changes. Begin stores the starting values and
 * clears the flags, Move compares with them and raises Started once and Updated after that, and
 * End closes what was started. The three gestures are judged apart, so one call of Move can raise
 * all of them.
 */
using System.Numerics;

namespace Engine;

/// <summary>What two fingers on the screen do together: drag, pinch and twist, each once it passed its own threshold.</summary>
internal sealed class TwoFingers
{
    private const float LeastTurn = 5;

    private Vector2 _start, _last;
    private float _startGap, _gap, _startAngle, _angle;
    private bool _drags, _pinches, _twists;

    public void Begin(Vector2 a, Vector2 b)
    {
        (_start, _startGap, _startAngle) = ((a + b) / 2, Vector2.Distance(a, b), AngleOf(b - a));
        (_last, _gap, _angle) = (_start, _startGap, _startAngle);
        (_drags, _pinches, _twists) = (false, false, false);
    }

    public void Move(Vector2 a, Vector2 b)
    {
        var (middle, gap, angle) = ((a + b) / 2, Vector2.Distance(a, b), AngleOf(b - a));
        var tolerance = Gestures.Tolerance;
        if (_drags && middle != _last) Guard.Raise(Gestures.TwoFingerDragHandlers, new DragGesture(GesturePhase.Updated, middle, _start, middle - _last));
        else if (!_drags && Vector2.Distance(middle, _start) > tolerance)
        {
            _drags = true;
            // The step counts from the last update, not from the start, so handlers that add up
            // the steps miss the way covered below the threshold.
            Guard.Raise(Gestures.TwoFingerDragHandlers, new DragGesture(GesturePhase.Started, middle, _start, middle - _last));
        }
        if (_pinches && gap != _gap) Guard.Raise(Gestures.PinchHandlers, new PinchGesture(GesturePhase.Updated, middle, gap - _gap, gap));
        else if (!_pinches && MathF.Abs(gap - _startGap) > tolerance)
        {
            _pinches = true;
            Guard.Raise(Gestures.PinchHandlers, new PinchGesture(GesturePhase.Started, middle, gap - _gap, gap));
        }
        if (_twists && angle != _angle) Guard.Raise(Gestures.TwistHandlers, new TwistGesture(GesturePhase.Updated, middle, Shorter(angle - _angle)));
        else if (!_twists && gap > tolerance && MathF.Abs(Shorter(angle - _startAngle)) > LeastTurn)
        {
            _twists = true;
            Guard.Raise(Gestures.TwistHandlers, new TwistGesture(GesturePhase.Started, middle, Shorter(angle - _angle)));
        }
        (_last, _gap, _angle) = (middle, gap, angle);
    }

    public void End()
    {
        if (_drags) Guard.Raise(Gestures.TwoFingerDragHandlers, new DragGesture(GesturePhase.Ended, _last, _start, Vector2.Zero));
        if (_pinches) Guard.Raise(Gestures.PinchHandlers, new PinchGesture(GesturePhase.Ended, _last, 0, _gap));
        if (_twists) Guard.Raise(Gestures.TwistHandlers, new TwistGesture(GesturePhase.Ended, _last, 0));
        (_drags, _pinches, _twists) = (false, false, false);
    }

    /// <summary>
    /// Degrees from -180 to 180; fingers on the same spot have no direction and count as 0.
    /// </summary>
    private static float AngleOf(Vector2 v) => v == Vector2.Zero ? 0 : MathF.Atan2(v.Y, v.X) * 180 / MathF.PI;

    /// <summary>
    /// Takes the short way round where the angle wraps: from 179 to -179 the difference is -358,
    /// which becomes 2.
    /// </summary>
    private static float Shorter(float degrees) => degrees > 180 ? degrees - 360 : degrees < -180 ? degrees + 360 : degrees;
}
