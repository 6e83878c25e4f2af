/*
 * Turns a text into styled characters, glyphs and lines, then gives each glyph its pen position.
 * Read comes first; LayOut may then run again at other sizes on the same characters, which is how
 * Text searches for a size that fits. Align comes last, because it shifts the X that Place wrote.
 * The lists are reused between calls, and _characters and _glyphs share their indices, so a line's
 * Start and End count in both.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Breaks a text into lines and places its letters, in layout units.</summary>
internal sealed class TextLayout
{
    /// <summary>How much wider a bold letter is, as a share of its height.</summary>
    public const float BoldShare = 0.04f;

    /// <summary>
    /// Signs that must not begin a line between characters that otherwise break freely: a full stop
    /// after an ideograph stays with it, and the break falls before the ideograph instead.
    /// </summary>
    private const string NeverFirst = "、。，．！？：；）」』】〉》…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)%";

    private readonly List<StyledCharacter> _characters = [];
    private readonly List<PlacedGlyph> _glyphs = [];
    private readonly List<TextLine> _lines = [];

    /// <summary>One for each character, also for spaces and line ends.</summary>
    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(_glyphs);

    /// <summary>
    /// Set by Place, so it belongs to the latest LayOut. The width leaves out spaces at line ends.
    /// </summary>
    public Vector2 Size { get; private set; }

    public void Read(string text, float size, bool withMarks) => TextMarks.Read(text, size, withMarks, _characters);

    /// <param name="width">Lines break before they get wider.</param>
    /// <returns>False when a single word is wider than that.</returns>
    public bool LayOut(Font font, float size, float width, float lineSpacing)
    {
        // The order matters: Break adds up the widths that Measure stored, and Place walks the
        // lines that Break found.
        Measure(font, size);
        var fits = Break(width);
        Place(font, size, lineSpacing);
        return fits;
    }

    private void Measure(Font font, float size)
    {
        _glyphs.Clear();
        var (lastFace, last) = ((Typeface?)null, 0);
        foreach (var c in _characters)
        {
            if (c.Character == '\n')
            {
                // A line end gets a glyph without face or width, so that indices stay equal to
                // those of _characters. Its size still gives an otherwise empty line its height.
                _glyphs.Add(new PlacedGlyph { Size = size * c.Size });
                lastFace = null;
                continue;
            }
            var (face, glyph) = font.Find(c.Character);
            var letters = size * c.Size;
            // Kerning needs two neighbours of one face, since glyph numbers mean nothing in
            // another. A character without a face takes half its height as width.
            _glyphs.Add(new PlacedGlyph
            {
                Face = face, Glyph = glyph, Size = letters, Color = c.Color, IsBold = c.Bold, KeepsDistance = c.Character < 0x2E80,
                Width = ((face?.Advance(glyph) ?? 0.5f) + (c.Bold ? BoldShare : 0)) * letters,
                Kern = face is not null && face == lastFace ? face.Kern(last, glyph) * letters : 0,
            });
            (lastFace, last) = (face, glyph);
        }
    }

    /// <summary>
    /// Fills each line as far as it goes, then steps back to the last possible break. With letters
    /// 20 wide, a space of 10 and a width of 50, "aa bb" overflows at the first b (70), so the line
    /// takes indices 0 to 2, is 40 wide without its space, and the next starts at 3.
    /// </summary>
    private bool Break(float width)
    {
        _lines.Clear();
        var fits = true;
        var start = 0;
        while (true)
        {
            var (x, visible, breakAt, i) = (0f, 0f, -1, start);
            for (; i < _glyphs.Count && _characters[i].Character != '\n'; i++)
            {
                if (i > start && CanBreakBefore(i)) breakAt = i;
                var end = x + _glyphs[i].Kern + _glyphs[i].Width;
                if (!IsSpace(_characters[i].Character))
                {
                    // Spaces may hang over the edge, only visible characters overflow. The small
                    // tolerance absorbs rounding. The first glyph of a line is accepted at any
                    // width, so each line moves forward; a word without a break runs on past the
                    // width and makes the result false.
                    if (end > width + 0.01f && i > start)
                    {
                        if (breakAt > start) break;
                        fits = false;
                    }
                    visible = end;
                }
                x = end;
            }
            if (i == _glyphs.Count)
            {
                _lines.Add(new TextLine(start, i, visible));
                return fits;
            }
            // Arguments are evaluated from left to right, so start has already moved on when
            // WidthOf is called; the previous line's End still tells where this line began. The
            // width is summed anew because visible also counts letters after the break.
            if (_characters[i].Character == '\n') _lines.Add(new TextLine(start, start = i + 1, visible));
            else _lines.Add(new TextLine(start, start = breakAt, WidthOf(_lines.Count == 0 ? 0 : _lines[^1].End, breakAt)));
        }
    }

    private float WidthOf(int start, int end)
    {
        while (end > start && IsSpace(_characters[end - 1].Character)) end--;
        var width = 0f;
        for (var i = start; i < end; i++) width += _glyphs[i].Kern + _glyphs[i].Width;
        return width;
    }

    private void Place(Font font, float size, float lineSpacing)
    {
        var (top, widest) = (0f, 0f);
        foreach (var line in _lines)
        {
            // Only a last line without characters has equal ends, in an empty text or after a
            // final line end. It takes the text's own size.
            var tallest = line.Start == line.End ? size : 0f;
            for (var i = line.Start; i < line.End; i++) tallest = Math.Max(tallest, _glyphs[i].Size);
            var x = 0f;
            for (var i = line.Start; i < line.End; i++)
            {
                var glyph = _glyphs[i];
                // Y is the baseline, negative below the text's top. With an ascent of 0.8, a
                // descent of 0.2 and size 20, the first baseline lies at -16 and the next line's
                // top at -20.
                _glyphs[i] = glyph with { X = x + glyph.Kern, Y = top - font.Ascent * tallest };
                x += glyph.Kern + glyph.Width;
            }
            top -= (font.Ascent + font.Descent) * tallest * lineSpacing;
            widest = Math.Max(widest, line.Width);
        }
        Size = new Vector2(widest, -top);
    }

    /// <summary>Moves each line to its side: 0 left, 0.5 middle, 1 right.</summary>
    public void Align(float side, float width)
    {
        // The shift adds to the present X, so Align may run once for each LayOut. A line of 60 in
        // a width of 100 moves by 20 for the middle; one of 120 moves by -10 and stands out
        // equally on both sides.
        if (side == 0) return;
        foreach (var line in _lines)
            for (var i = line.Start; i < line.End; i++) _glyphs[i] = _glyphs[i] with { X = _glyphs[i].X + (width - line.Width) * side };
    }

    private static bool IsSpace(int character) => character is ' ' or '\t' or 0x3000;

    /// <summary>After a space or hyphen, and between the signs of languages that write without spaces.</summary>
    private bool CanBreakBefore(int i)
    {
        var (before, here) = (_characters[i - 1].Character, _characters[i].Character);
        if (IsSpace(before) || before == '-') return true;
        // Characters above 0xFFFF skip the search, as the cast to char would cut them down to a
        // different character.
        return (IsFree(before) || IsFree(here)) && !(here < 0x10000 && NeverFirst.Contains((char)here));
    }

    /// <summary>
    /// The gap from 0xAC00 leaves out the Korean syllables, so Korean breaks at its spaces.
    /// </summary>
    private static bool IsFree(int character) =>
        character is >= 0x2E80 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;
}
