using System.Numerics;

namespace Engine;

/// <summary>Where the parts of a sprite go when it covers a rectangle: as one piece, or stretched in nine.</summary>
/// <param name="sprite">Its picture.</param>
/// <param name="min">The rectangle's lower left corner.</param>
/// <param name="max">Its upper right corner.</param>
/// <param name="frame">How large the edges of one in nine parts are, as a share of their usual size.</param>
internal readonly struct SpriteShape(Sprite sprite, Vector2 min, Vector2 max, float frame = 1)
{
    public void Build(FlatMesh mesh, Fill fill, float amount, bool clockwise, uint color)
    {
        var texture = sprite.Texture.Size;
        var part = new Box(new Vector2(sprite.Part.X, sprite.Part.Y), new Vector2(sprite.Part.X + sprite.Part.Width, sprite.Part.Y + sprite.Part.Height));
        var isSliced = sprite.Border != Vector4.Zero;
        var scale = isSliced ? sprite.Scale / frame : sprite.Scale;
        var margin = sprite.Margin / scale;
        // A picture in one piece is stretched with its margin.
        var stretch = isSliced ? Vector2.One : (max - min) / Vector2.Max(sprite.NativeSize, new Vector2(0.001f));
        var outer = new Box(min - new Vector2(margin.X, margin.Y) * stretch, max + new Vector2(margin.Z, margin.W) * stretch);
        var shape = new FilledShape(mesh, new Box(min, max), fill, amount, clockwise, color);
        if (!isSliced)
        {
            shape.Add(outer.Min, outer.Max, part.Min / texture, part.Max / texture);
            return;
        }
        // A bar keeps its round ends and only gets longer.
        if (fill is not (Fill.Whole or Fill.Radial))
        {
            if (amount <= 0) return;
            outer = Shortened(outer, fill, amount);
            shape = new FilledShape(mesh, outer, Fill.Whole, 1, clockwise, color);
        }
        var border = sprite.Border / scale;
        var size = outer.Max - outer.Min;
        var shrinkX = Math.Min(1, size.X / Math.Max(border.X + border.Z, 0.001f));
        var shrinkY = Math.Min(1, size.Y / Math.Max(border.Y + border.W, 0.001f));
        Span<float> x = [outer.Min.X, outer.Min.X + border.X * shrinkX, outer.Max.X - border.Z * shrinkX, outer.Max.X];
        Span<float> y = [outer.Min.Y, outer.Min.Y + border.Y * shrinkY, outer.Max.Y - border.W * shrinkY, outer.Max.Y];
        Span<float> u = [part.Min.X, part.Min.X + sprite.Border.X, part.Max.X - sprite.Border.Z, part.Max.X];
        Span<float> v = [part.Min.Y, part.Min.Y + sprite.Border.Y, part.Max.Y - sprite.Border.W, part.Max.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                shape.Add(new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]),
                    new Vector2(u[column], v[row]) / texture, new Vector2(u[column + 1], v[row + 1]) / texture);
    }

    private static Box Shortened(in Box box, Fill fill, float amount)
    {
        var cut = (box.Max - box.Min) * (1 - amount);
        return fill switch
        {
            Fill.FromLeft => box with { Max = box.Max with { X = box.Max.X - cut.X } },
            Fill.FromRight => box with { Min = box.Min with { X = box.Min.X + cut.X } },
            Fill.FromBottom => box with { Max = box.Max with { Y = box.Max.Y - cut.Y } },
            _ => box with { Min = box.Min with { Y = box.Min.Y + cut.Y } },
        };
    }
}
