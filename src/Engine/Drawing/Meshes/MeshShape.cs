using System.Numerics;

namespace Engine;

/// <summary>A way to bend a mesh: how far it moves which points at full weight.</summary>
public sealed record MeshShape(string Name, int[] Points, Vector3[] Moves);
