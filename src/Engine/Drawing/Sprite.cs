using System.Numerics;

namespace Engine;

/// <summary>A part of a texture as the interface shows it.</summary>
public sealed class Sprite(Texture texture, PixelRect part) : Resource
{
    public Texture Texture => texture;

    /// <summary>In pixels of the texture, origin bottom left.</summary>
    public PixelRect Part => part;

    /// <summary>Widths of the parts that a stretched picture keeps: left, bottom, right, top, in pixels of the texture.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Room for the shadow around the visible piece: left, bottom, right, top, in pixels of the texture. Drawn outside the element's rectangle.</summary>
    public Vector4 Margin { get; init; }

    /// <summary>Pixels for one layout unit.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>The visible piece, without its margin, in layout units.</summary>
    public Vector2 NativeSize => new Vector2(part.Width - Margin.X - Margin.Z, part.Height - Margin.Y - Margin.W) / Scale;
}
