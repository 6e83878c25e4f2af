using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Kernel;

/// <summary>
/// Tells of swipes, at most one a press: with a mouse as soon as it moved, on a phone when the finger is lifted. Any move counts that is
/// longer than <see cref="dragThreshold"/>; <see cref="Gestures.Swipe"/> also looks at its speed.
/// </summary>
public class GestureController : GameView
{
    /// <summary>Where the finger began and, behind it, where it is.</summary>
    private readonly List<Vector3> touchPositions = [];
    private Vector3 _firstTouchPos, _lastTouchPosition;
    private bool _isDrag, _isMouseDown;

    public event Action? OnSwipeEvent;

    /// <summary>In pixels.</summary>
    [Setting] public float dragThreshold { get; set; } = 0.05f;

    private static Vector3 Pointer => new(Input.Pointer, 0);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Reset();
    }

    public override void OnFrame() => UpdateInput();

    public void Reset() => _isDrag = _isMouseDown = false;

    public void UpdateInput()
    {
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()) UpdateTouches();
        else UpdateMouse();
    }

    public void UpdateMouse()
    {
        if (!_isMouseDown)
        {
            if (Input.Phase != PointerPhase.Pressed) return;
            _isMouseDown = true;
            OnTouchBegin(Pointer);
        }
        else if (Input.IsPointerDown) OnTouchMove(Pointer);
        else
        {
            _isMouseDown = false;
            OnTouchEnd(Pointer);
        }
    }

    public void UpdateTouches()
    {
        if (Input.Phase == PointerPhase.Pressed) touchPositions.Clear();
        if (Input.Phase != PointerPhase.None)
        {
            if (touchPositions.Count > 1) touchPositions.RemoveAt(1);
            touchPositions.Add(Pointer);
        }
        if (Input.Phase != PointerPhase.Released) return;
        (_firstTouchPos, _lastTouchPosition) = (touchPositions[0], touchPositions[^1]);
        Log.Info(FormattableString.Invariant($"Last touch pos: {_lastTouchPosition} , first touch pos: {_firstTouchPos}"));
        var way = Vector3.Abs(_lastTouchPosition - _firstTouchPos);
        if (way.X <= dragThreshold && way.Y <= dragThreshold) return;
        Log.Info("Gesture Controller : Swipe Detected");
        OnSwipeDetected();
    }

    protected virtual void OnTouchBegin(Vector3 pos) => _firstTouchPos = pos;

    protected virtual void OnTouchMove(Vector3 pos)
    {
        if (_isDrag) OnDrag(pos);
        else if (Vector3.Distance(_firstTouchPos, pos) > dragThreshold)
        {
            _isDrag = true;
            Log.Info("GestureController.OnBeginDrag");
            OnSwipeDetected();
        }
    }

    protected virtual void OnTouchEnd(Vector3 pos)
    {
        if (_isDrag) OnEndDrag(pos);
        _isDrag = false;
    }

    /// <summary>For those who follow a mouse after its swipe.</summary>
    protected virtual void OnDrag(Vector3 pos) { }

    /// <inheritdoc cref="OnDrag"/>
    protected virtual void OnEndDrag(Vector3 pos) { }

    private void OnSwipeDetected()
    {
        Log.Info("Swipe detected");
        OnSwipeEvent?.Invoke();
    }
}
