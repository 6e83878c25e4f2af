namespace Engine;

/// <summary>A run of triangle corners in a mesh that one material draws.</summary>
public readonly record struct MeshPart(int First, int Count);
