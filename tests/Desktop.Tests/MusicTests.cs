using Engine.Desktop;

namespace Desktop.Tests;

public sealed class MusicTests
{
    /// <summary>Of a few seconds.</summary>
    private static readonly string Tune = Directory.EnumerateFiles(FindSounds(), "*.ogg", SearchOption.AllDirectories)
        .Where(static f => new FileInfo(f).Length > 50_000).MinBy(static f => new FileInfo(f).Length)!;

    [Fact]
    public void A_loop_goes_on_without_a_gap_and_other_music_ends_in_silence()
    {
        var whole = ReadWhole(out var channels, out var rate);
        using var looping = new MusicReader(Tune, loops: true, from: 0);
        var twice = new float[whole.Count * 2];
        looping.Read(twice);
        Assert.False(looping.HasEnded);
        Assert.Equal(whole, twice[..whole.Count]);
        Assert.Equal(whole, twice[whole.Count..]);

        const float start = 1;
        using var once = new MusicReader(Tune, loops: false, start);
        var rest = new float[whole.Count];
        once.Read(rest);
        Assert.True(once.HasEnded);
        var left = whole.Count - (int)(start * rate) * channels;
        Assert.Contains(rest[(left - rate / 10)..left], static sample => sample != 0);
        Assert.DoesNotContain(rest[left..], static sample => sample != 0);
    }

    private static List<float> ReadWhole(out int channels, out int rate)
    {
        using var reader = new MusicReader(Tune, loops: false, from: 0);
        (channels, rate) = (reader.Channels, reader.Rate);
        var whole = new List<float>();
        // As small as the pieces of one channel's frame: the last one isn't padded.
        var frame = new float[channels];
        while (true)
        {
            reader.Read(frame);
            if (reader.HasEnded) return whole;
            whole.AddRange(frame);
        }
    }

    private static string FindSounds()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "resources", "Sounds"))) return Path.Combine(at.FullName, "content", "resources", "Sounds");
        throw new DirectoryNotFoundException("Sounds");
    }
}
