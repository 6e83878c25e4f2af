using System.Numerics;

namespace Engine;

/// <param name="Move">Pixels since the last update.</param>
public readonly record struct DragGesture(GesturePhase Phase, Vector2 Position, Vector2 StartPosition, Vector2 Move);
