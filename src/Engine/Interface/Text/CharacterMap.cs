/*
 * Maps characters to glyph numbers through one table of a font's character map. The constructor
 * chooses the table, preferring format 12 to 4, and Find searches it on every call. Glyph 0 means
 * that the font lacks the character, which is also the answer when no table was usable and _format
 * stayed 0.
 */
namespace Engine;

/// <summary>From characters to glyph numbers.</summary>
internal sealed class CharacterMap
{
    private readonly FontData _table;
    private readonly int _format;

    public CharacterMap(FontData maps)
    {
        for (var i = 0; i < maps.Unsigned(2); i++)
        {
            var table = maps.At(maps.Long(4 + i * 8 + 4));
            var format = table.Unsigned(0);
            // 12 holds all characters, 4 only those of 16 bits.
            if (format is 4 or 12 && format > _format) (_table, _format) = (table, format);
        }
    }

    public int Find(int character) => _format switch
    {
        12 => FindInGroups(character),
        4 when character <= 0xFFFF => FindInSegments(character),
        _ => 0,
    };

    private int FindInGroups(int character)
    {
        // The binary search needs groups in ascending order. A group of 65 to 90 starting at glyph
        // 36 turns character 67 into 38.
        var (low, high) = (0, _table.Long(12) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var group = 16 + middle * 12;
            if (character < _table.Long(group)) high = middle - 1;
            else if (character > _table.Long(group + 4)) low = middle + 1;
            else return _table.Long(group + 8) + character - _table.Long(group);
        }
        return 0;
    }

    private int FindInSegments(int character)
    {
        var bytes = _table.Unsigned(6);
        var (ends, starts, deltas, offsets) = (14, 16 + bytes, 16 + bytes * 2, 16 + bytes * 3);
        for (var i = 0; i < bytes; i += 2)
        {
            // Segments are ordered by their ends, so the first that reaches the character is the
            // only candidate.
            if (character > _table.Unsigned(ends + i)) continue;
            var start = _table.Unsigned(starts + i);
            if (character < start) return 0;
            var offset = _table.Unsigned(offsets + i);
            // Sums wrap at 16 bits: character 65 with delta 65507 gives 36.
            if (offset == 0) return (character + _table.Unsigned(deltas + i)) & 0xFFFF;
            // The offset counts from its own place in the file, not from the table's start.
            var glyph = _table.Unsigned(offsets + i + offset + (character - start) * 2);
            return glyph == 0 ? 0 : (glyph + _table.Unsigned(deltas + i)) & 0xFFFF;
        }
        return 0;
    }
}
