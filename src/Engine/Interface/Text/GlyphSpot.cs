namespace Engine;

/// <summary>Where a glyph lies in the atlas, and how far its corner is from the pen; all in pixels.</summary>
internal readonly record struct GlyphSpot(int X, int Y, int Width, int Height, int Left, int Bottom);
