using Engine;

namespace Lumora.App;

/// <summary>
/// One finger drags anywhere on the screen: turns people and cakes. When a pop-up opens or touch is blocked meanwhile, the end of the
/// drag is never told.
/// </summary>
public sealed class DragGestureSignal : Signal<DragGesture>;
