namespace Engine;

/// <summary>Who is sounding; passes changes of volume on once a frame.</summary>
internal static class AudioSources
{
    private static readonly List<AudioSource> Sounding = [];

    public static void Add(AudioSource source) => Sounding.Add(source);

    public static void Remove(AudioSource source) => Sounding.Remove(source);

    public static void Refresh()
    {
        for (var i = Sounding.Count - 1; i >= 0; i--) Sounding[i].Refresh();
    }

    public static void Reset()
    {
        Sounding.Clear();
        AudioClock.Reset();
    }
}
