namespace Engine;

/// <param name="Left">From the pen to the picture's left edge, in pixels.</param>
/// <param name="Bottom">From the line to its lower edge.</param>
internal readonly record struct GlyphPicture(int Left, int Bottom, int Width, int Height, float[] Coverage)
{
    public static readonly GlyphPicture Empty = new(0, 0, 0, 0, []);
}
