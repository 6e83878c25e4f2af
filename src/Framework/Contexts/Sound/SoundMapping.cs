using System.Text.Json;
using Engine;

namespace Zelvora.Contexts;

/// <summary>Names of the sounds for what the interface does by itself; several for one event take turns at random.</summary>
public sealed record SoundMapping
{
    private static SoundMapping? _map;

    static SoundMapping() => Host.OnReset(static () => _map = null);

    public string[] GeneralButtonClick { get; init; } = ["general_button"];

    public static SoundMapping Map => _map ??= Read();

    private static SoundMapping Read() => (Resources.TryLoad<TextResource>("CustomSoundMapping") ?? Resources.TryLoad<TextResource>("SoundMapping")) is { } file
        ? JsonSerializer.Deserialize<SoundMapping>(file.Bytes) ?? new SoundMapping()
        : new SoundMapping();
}
