using System.Numerics;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Places interface objects by their corners, in the parent's space. For the size see <see cref="InterfaceRect.Size"/>.</summary>
public static class InterfaceRectExtensions
{
    public static Vector2 GetSize(this InterfaceRect rect) => rect.Size;

    public static float GetWidth(this InterfaceRect rect) => rect.Size.X;

    public static float GetHeight(this InterfaceRect rect) => rect.Size.Y;

    /// <summary>Grows or shrinks around the pivot.</summary>
    public static void SetWidth(this InterfaceRect rect, float width) => rect.SetSize(rect.Size with { X = width });

    /// <inheritdoc cref="SetWidth"/>
    public static void SetHeight(this InterfaceRect rect, float height) => rect.SetSize(rect.Size with { Y = height });

    public static void SetDefaultScale(this InterfaceRect rect) => rect.Object.Transform.LocalScale = Vector3.One;

    public static void SetPivotAndAnchors(this InterfaceRect rect, Vector2 share) => rect.Pivot = rect.AnchorMin = rect.AnchorMax = share;

    public static void SetPivotX(this InterfaceRect rect, float x) => rect.Pivot = rect.Pivot with { X = x };

    /// <summary>Keeps its depth.</summary>
    public static void SetLocalPosition(this InterfaceRect rect, Vector2 position)
    {
        var transform = rect.Object.Transform;
        transform.LocalPosition = new Vector3(position, transform.LocalPosition.Z);
    }

    public static void SetLeftBottomPosition(this InterfaceRect rect, Vector2 corner) => rect.SetLocalPosition(corner - rect.Min);

    public static void SetLeftTopPosition(this InterfaceRect rect, Vector2 corner) => rect.SetLocalPosition(corner - new Vector2(rect.Min.X, rect.Max.Y));

    public static void SetRightBottomPosition(this InterfaceRect rect, Vector2 corner) => rect.SetLocalPosition(corner - new Vector2(rect.Max.X, rect.Min.Y));

    public static void SetRightTopPosition(this InterfaceRect rect, Vector2 corner) => rect.SetLocalPosition(corner - rect.Max);
}
