/*
 * Carries a tap's place, the finger's last known position, to the handlers.
 */
using System.Numerics;

namespace Engine;

public readonly record struct TapGesture(Vector2 Position);
