using Engine;

namespace Lumora.App;

/// <summary>
/// What is heard all the time tires less when it isn't always quite the same: files called NAME_2, NAME_3 and so on beside NAME are its
/// variants. Whoever plays NAME hears one of them by chance, never the same three times running.
/// </summary>
internal sealed class SoundVariants
{
    private readonly Dictionary<string, Variants> _known = new(StringComparer.Ordinal);

    private sealed class Variants(string[] names)
    {
        private long _frame = -1;
        private int _last = -1;
        private bool _isRepeated;

        public string[] Names => names;

        public bool TryBegin()
        {
            if (_frame == Time.FrameCount) return false;
            _frame = Time.FrameCount;
            return true;
        }

        public string Next()
        {
            if (names.Length == 1) return names[0];
            var next = Chance.Next(names.Length);
            if (next == _last && _isRepeated) next = (next + 1) % names.Length;
            (_isRepeated, _last) = (next == _last, next);
            return names[next];
        }
    }

    /// <summary>False when it was begun in this very frame: twice at once it is no other sound, only too loud.</summary>
    public bool TryBegin(string name) => Of(name).TryBegin();

    /// <summary>The one to play now.</summary>
    public string Next(string name) => Of(name).Next();

    /// <summary>The sound itself first.</summary>
    public string[] All(string name) => Of(name).Names;

    private Variants Of(string name)
    {
        if (!_known.TryGetValue(name, out var variants)) _known.Add(name, variants = new Variants([name, .. Beside(name)]));
        return variants;
    }

    private static IEnumerable<string> Beside(string name)
    {
        for (var number = 2; Resources.Exists<AudioClip>($"Sounds/{name}_{number}"); number++) yield return $"{name}_{number}";
    }
}
