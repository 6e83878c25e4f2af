/*
 * Plays a sound of known length on a headless host and checks when a source counts as playing,
 * paused or missing. The constructor writes the sound into a temporary resources folder before it
 * starts the host, and the tests load it from there by its path without an ending.
 */
using System.Buffers.Binary;

namespace Engine.Tests;

public sealed class AudioTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-sounds-").FullName;
    private readonly HeadlessHost _host;

    public AudioTests()
    {
        // One second of silence: 8000 samples of one byte.
        var file = new byte[44 + 8000];
        "RIFF"u8.CopyTo(file);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        // The length of a WAV follows from its header: 8000 bytes of data at 8000 bytes a second
        // last one second.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), 8000);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), 8000);
        Directory.CreateDirectory(Path.Combine(_folder, "Sounds"));
        File.WriteAllBytes(Path.Combine(_folder, "Sounds", "bell.wav"), file);
        _host = new HeadlessHost(new HostSettings { ResourcesFolder = _folder });
    }

    public void Dispose()
    {
        // The host goes first, as the folder holds its resources.
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_sound_plays_for_its_length_where_nobody_hears_it()
    {
        var source = new SceneObject("Bell").Add<AudioSource>(s => s.Clip = Resources.Load<AudioClip>("Sounds/bell"));
        Assert.Equal(("bell", 1f, false), (source.ClipName, source.Clip!.Length, source.IsPlaying));
        source.Play();
        // The sound has played for 0.6 seconds here. The five seconds of pause don't count, so
        // after 0.3 more it is at 0.9 and still plays, and another 0.2 take it past its end.
        _host.Seconds(0.6);
        Assert.True(source.IsPlaying);
        source.Pause();
        _host.Seconds(5);
        Assert.Equal((false, true), (source.IsPlaying, source.IsPaused));
        source.Resume();
        _host.Seconds(0.3);
        Assert.True(source.IsPlaying);
        _host.Seconds(0.2);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        Host.Pause(true);
        _host.Seconds(3);
        Host.Pause(false);
        _host.Seconds(3);
        Assert.True(source.IsPlaying);
        // The device plays on what began as a loop, until it is told to stop.
        source.Loops = false;
        _host.Seconds(3);
        Assert.True(source.IsPlaying);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Copies_of_a_source_are_turned_down_with_it()
    {
        var music = new AudioMixer("Music", "Main").Find("Music")!;
        var source = new SceneObject("Bell").Add<AudioSource>(s => s.Group = music);
        // The copy must share the group itself; with a group of its own it would stay loud when
        // the music is turned down.
        var copy = SceneObject.Instantiate(source);
        music.Volume = 0;
        Assert.Equal(0, copy.Group!.Volume);
    }

    [Fact]
    public void A_missing_sound_is_silence()
    {
        var source = new SceneObject("Bell").Add<AudioSource>(s => s.Clip = Resources.Load<AudioClip>("Sounds/gong"));
        source.Play();
        Assert.Equal((false, ""), (source.IsPlaying, source.ClipName));
        Assert.Contains("AudioClip Sounds/gong", Resources.Missing);
    }
}
