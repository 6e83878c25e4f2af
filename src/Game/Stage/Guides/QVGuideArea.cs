using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>Four sheets that let touches through only where the guide points.</summary>
public sealed class QVGuideArea : Component
{
    [Setting] public InterfaceRect Collider_Up { get; set; } = null!;
    [Setting] public InterfaceRect Collider_Down { get; set; } = null!;
    [Setting] public InterfaceRect Collider_Left { get; set; } = null!;
    [Setting] public InterfaceRect Collider_Right { get; set; } = null!;

    /// <param name="position">Of the hole's middle, from the window's.</param>
    /// <param name="size">Of the hole.</param>
    public void SetArea(Vector3 position, Vector2 size)
    {
        Transform.LocalPosition = position;
        var window = QVTool.GetWindowSize() / 2;
        var (from, to) = (new Vector2(position.X, position.Y) - size / 2, new Vector2(position.X, position.Y) + size / 2);
        Cover(Collider_Up, -window.X, to.Y, window.X, window.Y);
        Cover(Collider_Down, -window.X, -window.Y, window.X, from.Y);
        Cover(Collider_Left, -window.X, from.Y, from.X, to.Y);
        Cover(Collider_Right, to.X, from.Y, window.X, to.Y);
    }

    /// <summary>Sides are those of the window, seen from its middle; a hole at its edge leaves nothing to cover there.</summary>
    private void Cover(InterfaceRect sheet, float left, float bottom, float right, float top)
    {
        var size = Vector2.Max(new Vector2(right - left, top - bottom), Vector2.Zero);
        sheet.Size = size;
        sheet.Object.Transform.LocalPosition = new Vector3(new Vector2(left, bottom) + size / 2, 0) - Transform.LocalPosition with { Z = 0 };
    }
}
