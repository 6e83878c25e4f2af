/*
 * Reads the tables of a TrueType file in the constructor and answers from them: a character's
 * glyph number, then that glyph's width, kerning and outline. The file counts in its own units,
 * which _perEm turns into shares of the em. Outline finds a glyph's data through _places and
 * leaves simple shapes to GlyphOutline; for composed ones OutlineParts calls Outline again for
 * each part.
 */
using System.Numerics;

namespace Engine;

/// <summary>A TrueType file: which characters it has, how wide they are, what they look like. Measures count in parts of the letter height (em).</summary>
public sealed class Typeface : Resource
{
    private static int _lastId;
    private readonly FontData _glyphs, _places, _widths;
    private readonly CharacterMap _characters;
    private readonly Kerning _kerning;
    private readonly float _perEm;
    private readonly int _widthCount, _glyphCount;
    private readonly bool _longPlaces;

    public Typeface(byte[] bytes)
    {
        var file = new FontData(bytes, 0);
        var tables = new Dictionary<string, FontData>();
        // The table directory starts at byte 12 with 16 bytes for each entry: the tag first, the
        // table's offset 8 bytes in. The second entry thus has its tag at 28 and its offset at 36.
        for (var i = 0; i < file.Unsigned(4); i++) tables[file.Tag(12 + i * 16)] = file.At(file.Long(12 + i * 16 + 8));
        if (!tables.TryGetValue("glyf", out _glyphs)) throw new InvalidDataException("the font holds no TrueType outlines");
        (_places, _widths) = (tables["loca"], tables["hmtx"]);
        // With 2048 units to the em, a width of 1024 becomes 0.5.
        _perEm = 1f / tables["head"].Unsigned(18);
        _longPlaces = tables["head"].Unsigned(50) != 0;
        _glyphCount = tables["maxp"].Unsigned(4);
        _widthCount = tables["hhea"].Unsigned(34);
        Ascent = tables["hhea"].Signed(4) * _perEm;
        // The file gives the depth below the baseline as a negative number; turned around, it can
        // be added to Ascent for a line's height.
        Descent = -tables["hhea"].Signed(6) * _perEm;
        _characters = new CharacterMap(tables["cmap"]);
        // Kerning is optional; a lack of the other tables read here throws.
        _kerning = tables.TryGetValue("GPOS", out var positions) ? new Kerning(positions) : Kerning.None;
    }

    internal int Id { get; } = ++_lastId;

    public float Ascent { get; }

    public float Descent { get; }

    /// <summary>0 when the typeface lacks the character.</summary>
    internal int GlyphOf(int character) => _characters.Find(character);

    /// <summary>
    /// The width table may end before the last glyph, and the glyphs beyond share its last entry.
    /// With 3 entries, glyph 7 reads entry 2, at byte 8.
    /// </summary>
    internal float Advance(int glyph) => _widths.Unsigned(Math.Min(glyph, _widthCount - 1) * 4) * _perEm;

    internal float Kern(int left, int right) => _kerning.Between(left, right) * _perEm;

    /// <summary>Adds the glyph's edges as straight lines, in pixels, moved a little to the right.</summary>
    internal void Outline(int glyph, float pixelsPerEm, float right, List<(Vector2 From, Vector2 To)> lines) =>
        Outline(glyph, Matrix3x2.CreateScale(pixelsPerEm * _perEm) * Matrix3x2.CreateTranslation(right, 0), lines, 0);

    private void Outline(int glyph, in Matrix3x2 place, List<(Vector2, Vector2)> lines, int depth)
    {
        // The depth limit ends the recursion for a glyph that contains itself.
        if (glyph >= _glyphCount || depth > 4) return;
        // A glyph's data ends where the next one's begins. Short entries store half the offset, so
        // 150 means byte 300. Equal offsets mean a glyph without outline, such as a space.
        var (from, to) = _longPlaces
            ? (_places.Long(glyph * 4), _places.Long(glyph * 4 + 4))
            : (_places.Unsigned(glyph * 2) * 2, _places.Unsigned(glyph * 2 + 2) * 2);
        if (from == to) return;
        var data = _glyphs.At(from);
        // A negative count marks a glyph composed of others.
        var contours = data.Signed(0);
        if (contours >= 0) GlyphOutline.Read(data, contours, place, lines);
        else OutlineParts(data, place, lines, depth);
    }

    /// <summary>A glyph made of others, such as a letter and its accent.</summary>
    private void OutlineParts(FontData data, in Matrix3x2 place, List<(Vector2, Vector2)> lines, int depth)
    {
        // Skips the header: the contour count and four bounds, two bytes each.
        var at = 10;
        while (true)
        {
            var (flags, glyph) = (data.Unsigned(at), data.Unsigned(at + 2));
            at += 4;
            var part = Matrix3x2.Identity;
            if ((flags & 1) != 0)
            {
                (part.M31, part.M32) = (data.Signed(at), data.Signed(at + 2));
                at += 4;
            }
            else
            {
                (part.M31, part.M32) = ((sbyte)data.Byte(at), (sbyte)data.Byte(at + 1));
                at += 2;
            }
            // One scale for both axes, one for each, or a full 2x2 matrix. Each Fraction call
            // moves at forward, so the order of the calls must match the file.
            if ((flags & 8) != 0) part.M11 = part.M22 = Fraction(data, ref at);
            else if ((flags & 0x40) != 0) (part.M11, part.M22) = (Fraction(data, ref at), Fraction(data, ref at));
            else if ((flags & 0x80) != 0)
                (part.M11, part.M12, part.M21, part.M22) = (Fraction(data, ref at), Fraction(data, ref at), Fraction(data, ref at), Fraction(data, ref at));
            // The part's own matrix applies first, then the place of the whole glyph.
            Outline(glyph, part * place, lines, depth + 1);
            // Bit 0x20 says that another part follows.
            if ((flags & 0x20) == 0) return;
        }
    }

    private static float Fraction(FontData data, ref int at)
    {
        // A signed number with 14 bits after the point: 0x4000 is 1 and 0x2000 is 0.5.
        at += 2;
        return data.Signed(at - 2) / 16384f;
    }
}
