using System.Text.Json;
using Engine;

namespace Zelvora.Contexts;

/// <summary>Names of the sounds for what the interface does by itself; several for one event take turns at random.</summary>
public sealed record SoundMapping
{
    private static readonly SoundMapping Standard = new();
    private static readonly Dictionary<string, string> Paths = new(StringComparer.Ordinal);
    private static SoundMapping? _map;

    static SoundMapping() => Host.OnReset(static () => _map = null);

    public string[] GeneralButtonClick { get; init; } = ["general_button"];
    public string[] MenuSlideIn { get; init; } = ["menu_slide_in"];
    public string[] MenuSlideOut { get; init; } = ["menu_slide_out"];
    public string[] MatchStart { get; init; } = ["match_start"];
    public string[] MatchEndList { get; init; } = ["match_start"];

    /// <summary>The game's own names, else the framework's; looked for until there are some.</summary>
    public static SoundMapping Map => (_map ??= Read()) ?? Standard;

    /// <summary>The path of one of these sounds, drawn at random.</summary>
    public static string GetSoundClipPathForEventType(IReadOnlyList<string> soundList) => GetSoundClipPathForEventType(Chance.One(soundList));

    public static string GetSoundClipPathForEventType(string soundName)
    {
        if (!Paths.TryGetValue(soundName, out var path)) Paths.Add(soundName, path = $"Sounds/{soundName}");
        return path;
    }

    private static SoundMapping? Read() => Read("CustomSoundMapping") ?? Read("SoundMapping");

    /// <summary>Without a sound a button still does what it is for.</summary>
    private static SoundMapping? Read(string name)
    {
        if (Resources.TryLoad<TextResource>(name) is not { } file) return null;
        try
        {
            return JsonMapper.FromServer<SoundMapping>(file.Text);
        }
        catch (JsonException e)
        {
            Log.Error($"The sounds' names in {name} can't be read: {e.Message}");
            return null;
        }
    }
}
