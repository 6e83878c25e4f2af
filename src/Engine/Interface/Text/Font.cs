namespace Engine;

/// <summary>
/// A typeface with others for the characters it lacks: first its own, then the shared <see cref="Fallbacks"/> in their order.
/// All are paths of TrueType files among the resources.
/// </summary>
public sealed class Font(string path) : Resource
{
    private static string[] _fallbacks = [];
    private static Font? _default;
    private readonly Dictionary<int, (Typeface? Face, int Glyph)> _known = [];
    private int _version;

    /// <summary>For texts without a font of their own; the game sets it at its start.</summary>
    public static Font Default
    {
        get => _default ??= new Font("");
        set
        {
            _default = value;
            Version++;
        }
    }

    /// <summary>The order matters for characters that languages draw differently: put the current language's typeface first.</summary>
    public static IReadOnlyList<string> Fallbacks
    {
        get => _fallbacks;
        set
        {
            _fallbacks = [.. value];
            Version++;
        }
    }

    /// <summary>Texts measure themselves anew when it grows.</summary>
    internal static int Version { get; private set; }

    internal float Ascent => Main?.Ascent ?? 1;

    internal float Descent => Main?.Descent ?? 0.3f;

    private Typeface? Main => path.Length == 0 ? null : Resources.Load<Typeface>(path);

    /// <summary>Whether the player would see it, and not an empty box.</summary>
    internal bool Has(int character) => Main is null || Find(character).Glyph > 0;

    internal (Typeface? Face, int Glyph) Find(int character)
    {
        if (_version != Version)
        {
            _known.Clear();
            _version = Version;
        }
        if (_known.TryGetValue(character, out var known)) return known;
        return _known[character] = Search(character);
    }

    private (Typeface?, int) Search(int character)
    {
        var main = Main;
        if (main?.GlyphOf(character) is > 0 and var own) return (main, own);
        foreach (var other in _fallbacks)
            if (Resources.Load<Typeface>(other) is { } face && face.GlyphOf(character) is > 0 and var glyph) return (face, glyph);
        if (main is not null && character > ' ') Log.Warning($"No typeface has the character {char.ConvertFromUtf32(character)} (U+{character:X4})");
        return (main, 0);
    }

    internal static void Reset()
    {
        (_default, _fallbacks) = (null, []);
        Version++;
        Resources.AddLoader([".ttf"], static (file, _) => new Typeface(Resources.ReadFile(file)));
    }
}
