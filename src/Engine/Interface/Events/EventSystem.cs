using System.Numerics;

namespace Engine;

/// <summary>
/// Turns the pointer into events for the topmost element under it and those above it in the tree. Press and drag find their handlers
/// separately, so that a list can be scrolled by one of its buttons.
/// </summary>
public static class EventSystem
{
    private static readonly PointerEvent Event = new();
    private static bool _enabled = true;
    private static bool _isPressed;

    /// <summary>Who still has to hear that the press ended, and who would be clicked.</summary>
    private static SceneObject? _held, _clicked;

    /// <summary>Where that one was when it was pressed.</summary>
    private static Vector3 _clickedFrom;

    /// <summary>Off, nobody hears the pointer. What is held when it is switched off is let go without a click.</summary>
    public static bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled && !value) LetGo();
            _enabled = value;
        }
    }

    /// <summary>How many pixels a pressed pointer moves before that is a drag.</summary>
    public static int DragThreshold { get; set; }

    /// <summary>The text input that gets the typed letters.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>The element under the pointer; none beside the interface.</summary>
    public static SceneObject? UnderPointer => HitTest.At(Input.Pointer);

    /// <summary>Who has heard the press that isn't over yet, or will hear its click; none where nothing is to be pressed.</summary>
    public static SceneObject? Pressed => Event.Pressed;

    public static SceneObject? ElementAt(Vector2 screen) => HitTest.At(screen);

    public static void Focus(TextInput? input)
    {
        if (Focused == input) return;
        var before = Focused;
        Focused = input;
        if (Alive(before)) Guard.Call(before, static i => i.FocusChanged(false));
        if (Alive(input)) Guard.Call(input, static i => i.FocusChanged(true));
    }

    internal static void Run()
    {
        if (!_enabled) return;
        (Event.Position, Event.Move, Event.Wheel) = (Input.Pointer, Input.PointerMove, Input.Wheel);
        if (Input.Wheel != 0) TurnWheel();
        switch (Input.Phase)
        {
            case PointerPhase.Pressed: Press(); break;
            case PointerPhase.Held when _isPressed: Hold(); break;
            case PointerPhase.Released when _isPressed:
                // On a slow laptop the whole way of a quick flick lies between two frames.
                if (Event.Move != Vector2.Zero) Hold(Event.PressPosition);
                Release();
                break;
        }
    }

    private static void TurnWheel()
    {
        if (PointerDelivery.Handler(UnderPointer, PointerEventKind.Wheel) is not { } taker) return;
        PointerDelivery.Send(taker, PointerEventKind.Wheel, Event);
        // What scrolled a list must not zoom the room behind it, too.
        Input.UseUpWheel();
    }

    private static void Press()
    {
        _isPressed = true;
        Event.PressPosition = Event.Position;
        Event.IsDragging = false;
        var under = Event.Under = UnderPointer;
        // Its letters are a part of it.
        if (Alive(Focused) && PointerDelivery.Handler(under, PointerEventKind.Click) != Focused.Object) Focus(null);
        // Whoever hears that the typing has ended may switch all this off.
        if (!_isPressed) return;
        _clicked = PointerDelivery.Handler(under, PointerEventKind.Click);
        _clickedFrom = _clicked?.Transform.Position ?? default;
        Event.Pressed = _held = PointerDelivery.Handler(under, PointerEventKind.Down) ?? _clicked;
        Event.Dragged = PointerDelivery.Handler(under, PointerEventKind.Drag);
        PointerDelivery.Send(Event.Pressed, PointerEventKind.Down, Event);
    }

    /// <param name="start">Where a drag that begins only now has come from; none for where it is by now, so that nothing jumps.</param>
    private static void Hold(Vector2? start = null)
    {
        if (!Event.IsDragging)
        {
            if (!Alive(Event.Dragged) || Vector2.Distance(Event.Position, Event.PressPosition) < Math.Max(1, DragThreshold)) return;
            Event.IsDragging = true;
            if (Event.Dragged != Event.Pressed) EndWithoutClick();
            var position = Event.Position;
            Event.Position = start ?? position;
            PointerDelivery.Send(Event.Dragged, PointerEventKind.BeginDrag, Event);
            Event.Position = position;
            PointerDelivery.Send(Event.Dragged, PointerEventKind.Drag, Event);
        }
        else if (Event.Move != Vector2.Zero) PointerDelivery.Send(Event.Dragged, PointerEventKind.Drag, Event);
    }

    private static void Release()
    {
        var under = Event.Under = UnderPointer;
        TellUp();
        if (_clicked is not null && (PointerDelivery.Handler(under, PointerEventKind.Click) == _clicked || SlidAway()))
            PointerDelivery.Send(_clicked, PointerEventKind.Click, Event);
        EndDrag();
    }

    /// <summary>What moves on its own below a finger that kept still was meant all the same.</summary>
    private static bool SlidAway() =>
        Alive(_clicked) && _clicked.Transform.Position != _clickedFrom && Vector2.Distance(Event.Position, Event.PressPosition) < Math.Max(1, DragThreshold);

    private static void TellUp()
    {
        var held = _held;
        _held = null;
        PointerDelivery.Send(held, PointerEventKind.Up, Event);
    }

    private static void EndWithoutClick()
    {
        _clicked = null;
        TellUp();
    }

    private static void EndDrag()
    {
        var dragged = Event.IsDragging ? Event.Dragged : null;
        (_isPressed, Event.IsDragging, _clicked) = (false, false, null);
        PointerDelivery.Send(dragged, PointerEventKind.EndDrag, Event);
        (Event.Under, Event.Pressed, Event.Dragged) = (null, null, null);
    }

    private static void LetGo()
    {
        if (!_isPressed) return;
        EndWithoutClick();
        EndDrag();
    }

    internal static void Reset()
    {
        (_enabled, _isPressed, _held, _clicked, Focused, DragThreshold) = (true, false, null, null, null, 10);
        (Event.Under, Event.Pressed, Event.Dragged, Event.IsDragging) = (null, null, null, false);
    }
}
