namespace Game.Jobs;

/// <summary>A band with its tune to dance to.</summary>
/// <param name="Number">From 1.</param>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Beats">In a bar.</param>
public sealed record DanceMusic(int Number, float Tempo, int Beats)
    : WeddingChoice(Number, $"choose/music_{Number.Padded(2)}", $"choose/ico_dj_{Number.Padded(2)}")
{
    /// <summary>Clips of dancers and cameras are counted at this tempo, and cameras cut after every eighth beat or a multiple of that.</summary>
    private const float ClipTempo = 120, ClipBeats = 8;

    public string Path { get; private init; } = $"bgm/dance_music_{Number}";

    /// <summary>Played while it is chosen.</summary>
    public string Preview { get; } = $"bgm/dance_music_{Number}_preview";

    /// <summary>How fast dancers move, so that each step falls on a beat.</summary>
    public float Speed => Tempo / ClipTempo;

    public double BeatSeconds => 60 / (double)Tempo;

    /// <summary>How long whoever sways to it takes from one side to the other: a waltz sways on its one, all others on every second beat.</summary>
    public double SwaySeconds => BeatSeconds * (Beats == 3 ? 3 : 2);

    /// <summary>How fast the camera moves, so that it cuts between two bars.</summary>
    public float CameraSpeed => Speed * ClipBeats / (MathF.Round(ClipBeats / Beats) * Beats);

    /// <param name="index">As the player chose it; none for 0.</param>
    public static DanceMusic? Get(int index) => WeddingChoices.Bands.ElementAtOrDefault(index - 1);

    /// <summary>The same tune for steps that are counted in threes or in fours: each band has written it down in both ways.</summary>
    public DanceMusic CountedIn(int beats) => beats == Beats ? this : this with { Beats = beats, Path = $"{Path}_in_{beats}" };
}
