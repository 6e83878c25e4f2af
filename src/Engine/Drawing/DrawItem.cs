using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One part of a mesh on its way to the device. Without a material the renderer draws itself.</summary>
internal readonly record struct DrawItem(Renderer Renderer, MeshPart Part, Material? Material, float Distance, int Queue)
{
    public DrawItem(Renderer renderer, MeshPart part, Material material, float distance) : this(renderer, part, material, distance, material.Queue) { }

    public const int SelfDrawnQueue = 3000;

    /// <summary>Solid things by material, which spares the device work; see-through ones from far to near.</summary>
    public static readonly Comparison<DrawItem> Order = static (a, b) =>
    {
        if (a.Queue != b.Queue) return a.Queue.CompareTo(b.Queue);
        if (a.Renderer.SortOrder != b.Renderer.SortOrder) return a.Renderer.SortOrder.CompareTo(b.Renderer.SortOrder);
        if (a.Queue >= Material.SeeThroughQueue) return b.Distance.CompareTo(a.Distance);
        return RuntimeHelpers.GetHashCode(a.Material).CompareTo(RuntimeHelpers.GetHashCode(b.Material));
    };
}
