using Engine;

namespace Lumora.App;

// What fingers do anywhere on the screen, whatever lies below them. Each event passes on its own, so when a pop-up opens or touch is
// blocked in the middle of a gesture, its end is never told.

/// <summary>A short touch that doesn't move.</summary>
public sealed class TapGestureSignal : Signal<TapGesture>;

/// <summary>One finger drags: turns people and cakes.</summary>
public sealed class DragGestureSignal : Signal<DragGesture>;

/// <summary>Two fingers move apart or together, or the mouse wheel turns: brings people nearer.</summary>
public sealed class PinchGestureSignal : Signal<PinchGesture>;

public sealed class SwipeGestureSignal : Signal<SwipeGesture>;

public sealed class TwoFingerDragGestureSignal : Signal<DragGesture>;

public sealed class TwistGestureSignal : Signal<TwistGesture>;

public sealed class DownEventSignal : Signal<FingerGesture>;

public sealed class UpEventSignal : Signal<FingerGesture>;

/// <summary>Switches all of these off and on.</summary>
public sealed class EnableTouchGestureSignal : Signal<bool>;
