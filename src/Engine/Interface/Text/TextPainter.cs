/*
 * Adds one textured quad to the mesh for each glyph that has a picture in the GlyphAtlas.
 * Positions are worked out and rounded in pixels, then divided back into layout units. Edges and
 * letters share Add and differ in widening, softness, offset and tint; Text adds the shadow, then
 * the outline, then the letters, so that the edges lie behind.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns a laid out text into triangles whose pictures match the screen's pixels one to one.</summary>
internal readonly struct TextPainter(FlatMesh mesh, TextLayout layout, Vector2 corner, float pixelsPerUnit, Color color)
{
    /// <summary>Above this height nobody sees a quarter of a pixel.</summary>
    private const int LargePixels = 44;

    public void AddEdge(in TextEdge edge, float inner)
    {
        // For a shadow, inner is the outline's width, so the shadow reaches beyond the outlined
        // letter.
        var (widen, soften) = (ToPixels(edge.Width + inner), ToPixels(edge.Softness));
        var tint = edge.Color.WithAlpha(edge.Color.A * color.A).ToBytes();
        foreach (ref readonly var glyph in layout.Glyphs) Add(glyph, edge.Offset, widen, soften, tint);
    }

    public void AddLetters()
    {
        var own = color.ToBytes();
        foreach (ref readonly var glyph in layout.Glyphs)
            Add(glyph, Vector2.Zero, 0, 0, glyph.Color is { } marked ? FlatMesh.Fade(marked, color.A) : own);
    }

    /// <summary>
    /// A width above 0 never rounds away: 0.2 units at 2 pixels each are 0.4, which becomes 1.
    /// </summary>
    private int ToPixels(float units) => units <= 0 ? 0 : Math.Max(1, (int)MathF.Round(units * pixelsPerUnit));

    private void Add(in PlacedGlyph glyph, Vector2 offset, int widen, int soften, uint tint)
    {
        if (glyph.Face is null) return;
        var pixels = Math.Max(1, (int)MathF.Round(glyph.Size * pixelsPerUnit));
        var pen = (corner + offset + new Vector2(glyph.X, glyph.Y)) * pixelsPerUnit;
        var (x, quarter) = ((int)MathF.Floor(pen.X), 0);
        // A pen at 10.6 gives pixel 10 and quarter 2, or simply pixel 11 when quarters are not
        // used.
        if (!glyph.KeepsDistance || pixels > LargePixels) x = (int)MathF.Round(pen.X);
        else quarter = (int)((pen.X - x) * 4);
        var spot = GlyphAtlas.Find(new GlyphKey(glyph.Face, glyph.Glyph, pixels, quarter, widen, glyph.IsBold ? Math.Max(1, (int)MathF.Round(pixels * TextLayout.BoldShare * 4)) : 0, soften));
        if (spot.Width == 0) return;
        var min = new Vector2(x + spot.Left, MathF.Round(pen.Y) + spot.Bottom);
        var size = new Vector2(spot.Width, spot.Height);
        var texture = GlyphAtlas.Texture.Size;
        var from = new Vector2(spot.X, spot.Y);
        mesh.Quad(min / pixelsPerUnit, (min + size) / pixelsPerUnit, from / texture, (from + size) / texture, tint);
    }
}
