using System.Numerics;

namespace Engine;

/// <param name="Finger">0 for the mouse or the first finger.</param>
public readonly record struct FingerGesture(int Finger, Vector2 Position);
