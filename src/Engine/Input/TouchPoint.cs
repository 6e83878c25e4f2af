/*
 * Pairs a finger's number with its position, as listed in Input.Touches.
 */
using System.Numerics;

namespace Engine;

public readonly record struct TouchPoint(int Finger, Vector2 Position);
