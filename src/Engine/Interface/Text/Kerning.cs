/*
 * Reads pair distances from a font's glyph positioning table. The constructor gathers the lookups
 * of the "kern" features and keeps their pair tables; Between searches these in order and
 * remembers the result, also when it is 0. Results are in the font's own units, so the caller has
 * to scale them.
 */
namespace Engine;

/// <summary>How much closer or wider single pairs of letters stand.</summary>
internal sealed class Kerning
{
    public static readonly Kerning None = new();

    private readonly List<FontData> _tables = [];
    private readonly Dictionary<int, int> _known = [];

    private Kerning() { }

    public Kerning(FontData positions)
    {
        var (features, lookups) = (positions.At(positions.Unsigned(6)), positions.At(positions.Unsigned(8)));
        // Several features may name the same lookup; the set keeps its tables from being added
        // twice.
        var taken = new HashSet<int>();
        for (var i = 0; i < features.Unsigned(0); i++)
        {
            if (features.Tag(2 + i * 6) != "kern") continue;
            var feature = features.At(features.Unsigned(2 + i * 6 + 4));
            for (var k = 0; k < feature.Unsigned(2); k++) taken.Add(feature.Unsigned(4 + k * 2));
        }
        // Ascending order matters, because Between takes the value of the first table that knows
        // the pair.
        foreach (var index in taken.Order()) AddLookup(lookups.At(lookups.Unsigned(2 + index * 2)));
    }

    private void AddLookup(FontData lookup)
    {
        var type = lookup.Unsigned(0);
        for (var i = 0; i < lookup.Unsigned(4); i++)
        {
            // In a type 9 lookup the real type stands at 2 and a 32-bit offset at 4, counted from
            // this small table.
            var table = lookup.At(lookup.Unsigned(6 + i * 2));
            // 9 only says where the real table stands.
            if (type == 9 && table.Unsigned(2) == 2) _tables.Add(table.At(table.Long(4)));
            else if (type == 2) _tables.Add(table);
        }
    }

    public int Between(int left, int right)
    {
        if (_tables.Count == 0) return 0;
        // Glyph numbers have 16 bits, so both fit in one key: 3 and 5 give 196613.
        var key = left << 16 | right;
        if (_known.TryGetValue(key, out var known)) return known;
        var found = 0;
        foreach (var table in _tables)
            if (Find(table, left, right) is { } value)
            {
                found = value;
                break;
            }
        return _known[key] = found;
    }

    /// <summary>The first letter's changed width; none when the table does not know the pair.</summary>
    private static int? Find(FontData table, int left, int right)
    {
        // The position in the coverage list, which also picks the pair set below; negative when
        // the table has nothing for the left glyph.
        var covered = Covered(table.At(table.Unsigned(2)), left);
        // Only pairs that change nothing but the first letter's width are read.
        if (covered < 0 || table.Unsigned(4) != 4 || table.Unsigned(6) != 0) return null;
        if (table.Unsigned(0) == 2)
        {
            var (first, second) = (ClassOf(table.At(table.Unsigned(8)), left), ClassOf(table.At(table.Unsigned(10)), right));
            // Values form a grid with a row per first class. With 10 second classes, classes 2 and
            // 3 read value 23, at offset 62. A 0 here still counts as found and ends the search.
            return table.Signed(16 + (first * table.Unsigned(14) + second) * 2);
        }
        var pairs = table.At(table.Unsigned(10 + covered * 2));
        // Pairs take four bytes here, the right glyph and the value, which holds only because of
        // the formats checked above.
        for (var i = 0; i < pairs.Unsigned(0); i++)
            if (pairs.Unsigned(2 + i * 4) == right) return pairs.Signed(4 + i * 4);
        return null;
    }

    private static int Covered(FontData table, int glyph)
    {
        var isList = table.Unsigned(0) == 1;
        for (var i = 0; i < table.Unsigned(2); i++)
        {
            if (isList)
            {
                if (table.Unsigned(4 + i * 2) == glyph) return i;
            }
            else
            {
                var start = table.Unsigned(4 + i * 6);
                // A range stores the index of its first glyph: if 40 has index 7, glyph 42 has 9.
                if (glyph >= start && glyph <= table.Unsigned(6 + i * 6)) return table.Unsigned(8 + i * 6) + glyph - start;
            }
        }
        return -1;
    }

    /// <summary>
    /// Glyphs that the table does not list belong to class 0, which has values in the grid like the
    /// others.
    /// </summary>
    private static int ClassOf(FontData table, int glyph)
    {
        if (table.Unsigned(0) == 1)
        {
            var index = glyph - table.Unsigned(2);
            return index >= 0 && index < table.Unsigned(4) ? table.Unsigned(6 + index * 2) : 0;
        }
        for (var i = 0; i < table.Unsigned(2); i++)
            if (glyph >= table.Unsigned(4 + i * 6) && glyph <= table.Unsigned(6 + i * 6)) return table.Unsigned(8 + i * 6);
        return 0;
    }
}
