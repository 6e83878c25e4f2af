/*
 * Turns one finger's path into drag, tap and swipe gestures for the handlers in Gestures. Begin
 * must come first, because it sets the start, the time and the drag flag that Move and End rely
 * on. Move starts a drag once the finger is farther from its start than the tolerance; End closes
 * that drag and then picks tap, swipe or neither.
 */
using System.Numerics;

namespace Engine;

/// <summary>What a single finger does: tap, drag, swipe.</summary>
internal sealed class OneFinger
{
    private const double LongestTap = 0.5, LongestSwipe = 0.5;
    private const float LeastSwipeInches = 0.4f, LeastSwipeSpeed = 3;

    private Vector2 _start, _last;
    private double _startedAt;
    private bool _drags;

    public void Begin(Vector2 at)
    {
        (_start, _last, _startedAt, _drags) = (at, at, Time.RealNow, false);
    }

    public void Move(Vector2 to)
    {
        if (_drags && to != _last) Guard.Raise(Gestures.DragHandlers, new DragGesture(GesturePhase.Updated, to, _start, to - _last));
        else if (!_drags && Vector2.Distance(to, _start) > Gestures.Tolerance)
        {
            _drags = true;
            Guard.Raise(Gestures.DragHandlers, new DragGesture(GesturePhase.Started, to, _start, to - _last));
        }
        _last = to;
    }

    /// <param name="isLifted">False when another finger joined, which makes neither a tap nor a swipe.</param>
    public void End(bool isLifted)
    {
        var seconds = Time.RealNow - _startedAt;
        if (_drags) Guard.Raise(Gestures.DragHandlers, new DragGesture(GesturePhase.Ended, _last, _start, Vector2.Zero));
        if (!isLifted) return;
        if (!_drags && seconds <= LongestTap) Guard.Raise(Gestures.TapHandlers, new TapGesture(_last));
        var (way, inch) = (_last - _start, Host.Platform.DotsPerInch);
        // The floor of a millisecond prevents a division by zero.
        var speed = way.Length() / (float)Math.Max(seconds, 0.001);
        // At 160 dots an inch this asks for 64 pixels at 480 pixels a second.
        if (_drags && seconds <= LongestSwipe && way.Length() >= LeastSwipeInches * inch && speed >= LeastSwipeSpeed * inch)
            Guard.Raise(Gestures.SwipeHandlers, new SwipeGesture(_start, way, speed));
    }
}
