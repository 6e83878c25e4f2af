using System.Numerics;

namespace Engine;

/// <summary>Gives its object the size that the object's layout, text or picture wants.</summary>
public sealed class ContentFitter : Component
{
    [Setting] public bool FitsWidth { get; set; }

    [Setting] public bool FitsHeight { get; set; } = true;

    internal bool Update()
    {
        var rect = InterfaceRect.For(Object);
        var (now, wanted) = (rect.Size, LayoutGroup.PreferredOf(Object));
        var size = new Vector2(FitsWidth ? wanted.X : now.X, FitsHeight ? wanted.Y : now.Y);
        if (Vector2.DistanceSquared(size, now) < 1e-4f) return false;
        rect.Size = size;
        return true;
    }
}
