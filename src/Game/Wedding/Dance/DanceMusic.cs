namespace Game.Wedding;

/// <summary>A tune to dance to.</summary>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Beats">In a bar.</param>
public sealed record DanceMusic(string Path, float Tempo, int Beats)
{
    /// <summary>Clips of dancers and cameras are counted at this tempo, and cameras cut after every eighth beat or a multiple of that.</summary>
    private const float ClipTempo = 120, ClipBeats = 8;

    private static readonly DanceMusic[] All =
        [new("bgm/dance_music_1", 138, 3), new("bgm/dance_music_2", 112, 4), new("bgm/dance_music_3", 118, 4)];

    /// <summary>How fast dancers move, so that each step falls on a beat.</summary>
    public float Speed => Tempo / ClipTempo;

    /// <summary>How fast the camera moves, so that it cuts between two bars.</summary>
    public float CameraSpeed => Speed * ClipBeats / (MathF.Round(ClipBeats / Beats) * Beats);

    /// <param name="index">As the player chose it; none for 0.</param>
    public static DanceMusic? Get(int index) => All.ElementAtOrDefault(index - 1);
}
