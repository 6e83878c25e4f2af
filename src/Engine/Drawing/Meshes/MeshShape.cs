using System.Numerics;

namespace Engine;

/// <summary>A way to bend a mesh: how far it moves which points at full weight.</summary>
public sealed record MeshShape(string Name, int[] Points, Vector3[] Moves)
{
    /// <summary>How far it moves any point.</summary>
    public float Reach { get; } = Moves.Length == 0 ? 0 : Moves.Max(static m => m.Length());
}
