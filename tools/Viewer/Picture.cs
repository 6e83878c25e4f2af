using Engine;

namespace Viewer;

/// <summary>The pictures that were taken, as one file: several stand in rows, made smaller.</summary>
internal static class Picture
{
    private const int SheetWidth = 2048;

    public static Texture Take()
    {
        var size = Host.Platform.ScreenSize;
        return Texture.OfScreen(new PixelRect(0, 0, (int)size.X, (int)size.Y));
    }

    public static void Save(string file, IReadOnlyList<Texture> pictures) =>
        SafeFile.Write(Path.GetFullPath(file), PngWriter.Encode(pictures.Count == 1 ? pictures[0] : Sheet(pictures)));

    private static Texture Sheet(IReadOnlyList<Texture> pictures)
    {
        var columns = pictures.Count switch { <= 4 => 2, <= 9 => 3, _ => 4 };
        var rows = (pictures.Count + columns - 1) / columns;
        var width = Math.Min(pictures[0].Width, SheetWidth / columns);
        var height = pictures[0].Height * width / pictures[0].Width;
        var sheet = new Texture(columns * width, rows * height);
        for (var i = 0; i < pictures.Count; i++) Shrink(pictures[i], sheet, i % columns * width, (rows - 1 - i / columns) * height, width, height);
        return sheet;
    }

    /// <summary>Each new pixel is the mean of those that it covers.</summary>
    private static void Shrink(Texture from, Texture to, int left, int bottom, int width, int height)
    {
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var (x0, x1) = (x * from.Width / width, Math.Max(x * from.Width / width + 1, (x + 1) * from.Width / width));
                var (y0, y1) = (y * from.Height / height, Math.Max(y * from.Height / height + 1, (y + 1) * from.Height / height));
                var at = ((bottom + y) * to.Width + left + x) * 4;
                for (var channel = 0; channel < 4; channel++)
                {
                    var sum = 0;
                    for (var v = y0; v < y1; v++)
                        for (var u = x0; u < x1; u++) sum += from.Pixels[(v * from.Width + u) * 4 + channel];
                    to.Pixels[at + channel] = (byte)(sum / ((x1 - x0) * (y1 - y0)));
                }
            }
    }
}
