using System.Numerics;

namespace Engine;

/// <param name="Change">Pixels by which the fingers moved apart since the last update.</param>
/// <param name="Gap">Pixels between the fingers.</param>
public readonly record struct PinchGesture(GesturePhase Phase, Vector2 Position, float Change, float Gap);
