namespace Engine;

/// <summary>One part of a mesh on its way to the device. Without a material the renderer draws itself.</summary>
/// <param name="Renderer">Whose mesh it is.</param>
/// <param name="Part">Of the mesh.</param>
/// <param name="Material">The look.</param>
/// <param name="Distance">Before the camera.</param>
/// <param name="Index">In the order of collecting; decides between equals.</param>
internal readonly record struct DrawItem(Renderer Renderer, MeshPart Part, Material? Material, float Distance, int Index)
{
    private int Queue => Material?.Queue ?? Renderer.SelfDrawnQueue;

    /// <summary>For those with a material.</summary>
    public void Draw() =>
        Host.Platform.Graphics.DrawMesh(Renderer.MeshToDraw!.Handle, Part, Material!, Renderer.Transform.World, Renderer.Pose);

    /// <summary>Solid things from near to far, so that nothing is painted that others hide; see-through ones from far to near.</summary>
    public static readonly Comparison<DrawItem> Order = static (a, b) =>
    {
        var queue = a.Queue;
        if (queue != b.Queue) return queue.CompareTo(b.Queue);
        if (a.Renderer.SortOrder != b.Renderer.SortOrder) return a.Renderer.SortOrder.CompareTo(b.Renderer.SortOrder);
        if (a.Distance != b.Distance) return queue >= Material.SeeThroughQueue ? b.Distance.CompareTo(a.Distance) : a.Distance.CompareTo(b.Distance);
        return a.Index.CompareTo(b.Index);
    };
}
