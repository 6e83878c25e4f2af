using System.Numerics;

namespace Engine;

/// <param name="Turn">Degrees since the last update, against the clock.</param>
public readonly record struct TwistGesture(GesturePhase Phase, Vector2 Position, float Turn);
