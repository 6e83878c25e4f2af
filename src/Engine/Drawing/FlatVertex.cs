using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a flat triangle. The colour is straight alpha, red in the lowest byte.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct FlatVertex(Vector3 Position, Vector2 TexturePoint, uint Color);
