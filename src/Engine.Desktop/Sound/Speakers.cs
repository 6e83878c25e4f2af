namespace Engine.Desktop;

/// <summary>What the device makes of a clip's channels.</summary>
internal static class Speakers
{
    /// <summary>
    /// A single channel comes from both speakers, which together are 3 dB louder than its file. This takes them off again, so that
    /// effects stand to the music as they were made.
    /// </summary>
    public static float VolumeOf(int channels) => channels == 1 ? MathF.Sqrt(0.5f) : 1;
}
