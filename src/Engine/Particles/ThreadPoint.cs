using System.Numerics;

namespace Engine;

/// <summary>Where a thread of a <see cref="ThreadRenderer"/> passes.</summary>
/// <param name="Place">In the world.</param>
/// <param name="Width">From edge to edge.</param>
/// <param name="Row">How far up the texture lies what it looks like there.</param>
/// <param name="Color">Its tint.</param>
/// <param name="Begins">It is the first of its thread.</param>
public readonly record struct ThreadPoint(Vector3 Place, float Width, float Row, Color Color, bool Begins);
