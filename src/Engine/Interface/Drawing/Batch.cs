namespace Engine;

/// <summary>Neighbouring pictures and texts that are drawn in one call.</summary>
internal sealed class Batch
{
    private readonly List<Box> _parts = [];
    private Box _all;

    public FlatMesh Mesh { get; } = new();

    public Texture? Texture { get; private set; }

    public Material? Look { get; private set; }

    public Box Clip { get; private set; }

    public void Begin(Texture? texture, Material? look, in Box clip)
    {
        Mesh.Clear();
        _parts.Clear();
        (Texture, Look, Clip) = (texture, look, clip);
    }

    /// <summary>Keeps its room for triangles, but no picture that nobody else may need.</summary>
    public void Release() => Begin(null, null, default);

    public bool Takes(Texture? texture, Material? look, in Box clip, int vertices) =>
        Texture == texture && Look == look && Clip == clip && Mesh.HasRoom(vertices);

    public void Note(in Box part)
    {
        _all = _parts.Count == 0 ? part : _all.Joined(part);
        _parts.Add(part);
    }

    /// <summary>Whether something here would be covered by, or cover, that part.</summary>
    public bool Touches(in Box part)
    {
        if (!_all.Overlaps(part)) return false;
        foreach (var own in _parts)
            if (own.Overlaps(part)) return true;
        return false;
    }
}
