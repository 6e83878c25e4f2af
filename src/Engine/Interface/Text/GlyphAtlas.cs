/*
 * Paints a glyph when it is first asked for and keeps its place in a shared texture, filling rows
 * from left to right. Find answers from Spots or has GlyphPainter make the picture and Place copy
 * it in. A restart empties the texture and the spots together, so a spot is only valid while
 * Version stays the same.
 */
namespace Engine;

/// <summary>
/// One texture for the letters of all texts, painted in exactly the pixels they are shown in. When it is full it starts anew,
/// first larger; <see cref="Version"/> tells texts to look their letters up again.
/// </summary>
internal static class GlyphAtlas
{
    private const int FirstSize = 1024, LargestSize = 4096;

    private static readonly Dictionary<GlyphKey, GlyphSpot> Spots = [];
    private static Texture? _texture;
    private static int _x, _y, _rowHeight;

    public static int Version { get; private set; }

    public static Texture Texture => _texture ??= new Texture(FirstSize, FirstSize) { Name = "Letters" };

    public static GlyphSpot Find(in GlyphKey key)
    {
        if (Spots.TryGetValue(key, out var spot)) return spot;
        var picture = GlyphPainter.Paint(key);
        spot = picture.Width == 0 ? default : Place(picture);
        // Stored after Place, because a restart in there clears Spots and would take an earlier
        // entry with it.
        Spots[key] = spot;
        return spot;
    }

    private static GlyphSpot Place(in GlyphPicture picture)
    {
        var size = Texture.Width;
        // Without this check a picture larger than the largest texture would restart without end.
        if (picture.Width + 1 >= size || picture.Height + 1 >= size) return default;
        // Rows and neighbours stay one pixel apart. The next row starts above the tallest picture
        // of this one.
        if (_x + picture.Width + 1 > size) (_x, _y, _rowHeight) = (0, _y + _rowHeight + 1, 0);
        if (_y + picture.Height + 1 > size)
        {
            // Sizes go 1024, 2048, 4096; after that the texture restarts at 4096.
            StartAnew(Math.Min(size * 2, LargestSize));
            return Place(picture);
        }
        var pixels = Texture.Pixels;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
            {
                var at = ((_y + y) * size + _x + x) * 4;
                pixels[at] = pixels[at + 1] = pixels[at + 2] = 255;
                // White with the coverage as alpha, rounded to the nearest step: 0.5 becomes 128.
                pixels[at + 3] = (byte)(picture.Coverage[y * picture.Width + x] * 255 + 0.5f);
            }
        Texture.Upload(_x, _y, picture.Width, picture.Height);
        var spot = new GlyphSpot(_x, _y, picture.Width, picture.Height, picture.Left, picture.Bottom);
        _x += picture.Width + 1;
        _rowHeight = Math.Max(_rowHeight, picture.Height);
        return spot;
    }

    private static void StartAnew(int size)
    {
        _texture?.Release();
        _texture = new Texture(size, size) { Name = "Letters" };
        Spots.Clear();
        (_x, _y, _rowHeight) = (0, 0, 0);
        Version++;
    }

    public static void Reset()
    {
        _texture = null;
        Spots.Clear();
        (_x, _y, _rowHeight) = (0, 0, 0);
        Version++;
    }
}
