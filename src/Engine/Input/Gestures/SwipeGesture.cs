using System.Numerics;

namespace Engine;

/// <param name="Move">From the start to the end, in pixels.</param>
/// <param name="Speed">Pixels a second.</param>
public readonly record struct SwipeGesture(Vector2 StartPosition, Vector2 Move, float Speed);
