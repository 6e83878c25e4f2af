using System.Numerics;

namespace Engine;

/// <summary>
/// Draws over everything else, for curtains between scenes and for developers' notes; call it from <see cref="Component.OnOverlayDraw"/>.
/// Places are pixels of the window, counted from its upper left corner; later calls lie above earlier ones.
/// </summary>
public static class Overlay
{
    private static readonly FlatMesh Mesh = new();
    private static readonly TextLayout Layout = new();

    /// <summary>Tints what is drawn next. Whoever changes it puts it back.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <param name="texture">None for a plain colour.</param>
    /// <param name="corner">Upper left.</param>
    /// <param name="size">It is stretched to this.</param>
    public static void DrawTexture(Texture? texture, Vector2 corner, Vector2 size)
    {
        Mesh.Clear();
        Mesh.Quad(corner with { Y = -corner.Y - size.Y }, new Vector2(corner.X + size.X, -corner.Y), Vector2.Zero, Vector2.One, Color.ToBytes());
        Show(texture);
    }

    /// <summary>The size of a line of text in pixels.</summary>
    public static Vector2 Measure(string text, float height)
    {
        Layout.Read(text, height, withMarks: false);
        Layout.LayOut(Font.Default, height, float.MaxValue, 1);
        return Layout.Size;
    }

    /// <summary>A dark box with a line of text in its middle.</summary>
    public static void DrawBox(string text, float height, Vector2 corner, Vector2 size)
    {
        var tint = Color;
        Color = new Color(0, 0, 0, 0.5f * tint.A);
        DrawTexture(null, corner, size);
        Color = tint;
        Mesh.Clear();
        var free = (size - Measure(text, height)) / 2;
        new TextPainter(Mesh, Layout, new Vector2(corner.X + free.X, -corner.Y - free.Y), 1, tint).AddLetters();
        Show(GlyphAtlas.Texture);
    }

    private static void Show(Texture? texture)
    {
        var screen = Host.Platform.ScreenSize;
        var view = Matrix4x4.CreateScale(2 / screen.X, 2 / screen.Y, 1) with { M41 = -1, M42 = 1 };
        Host.Platform.Graphics.DrawTriangles(Mesh.Vertices, Mesh.Indices, texture?.Handle ?? 0, view, null);
    }
}
