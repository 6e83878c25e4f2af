using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Raylib_cs;

namespace Desktop.Tests;

/// <summary>Listens to what the device is given, and lets it play silence.</summary>
public sealed unsafe class LoudnessTests
{
    private const int Rate = 44100;

    private static double _loudest;

    /// <summary>A mono clip comes from both speakers: together they must not be louder than its file.</summary>
    [Fact]
    public void Effects_and_music_are_as_loud_as_their_files()
    {
        using var audio = new DesktopAudio();
        audio.Open();
        for (var wait = 0; !Raylib.IsAudioDeviceReady(); wait++)
        {
            Assert.SkipWhen(wait == 60, "No sound device");
            Thread.Sleep(50);
        }
        Raylib.AttachAudioMixedProcessor(&Listen);
        var single = Hear(audio, channels: 1);
        var pair = Hear(audio, channels: 2);
        Raylib.DetachAudioMixedProcessor(&Listen);
        Assert.InRange(single / pair, 0.9, 1.1);
    }

    /// <summary>The loudest moment of a tone whose file has the same power with any number of channels. Devices may take their time.</summary>
    private static double Hear(DesktopAudio audio, int channels)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.wav");
        WriteTone(file, channels, 0.3 / Math.Sqrt(channels));
        try
        {
            Volatile.Write(ref _loudest, 0);
            var voice = audio.Start(new AudioClip(file, 0.2f), loops: false, volume: 1, from: 0);
            for (var wait = 0; Volatile.Read(ref _loudest) == 0; wait++)
            {
                Assert.SkipWhen(wait == 100, "The sound device stands still");
                Thread.Sleep(50);
            }
            // The rest of the first wave may come with the next piece.
            Thread.Sleep(200);
            audio.Stop(voice);
            Thread.Sleep(200);
            return Volatile.Read(ref _loudest);
        }
        finally
        {
            File.Delete(file);
        }
    }

    private static void WriteTone(string file, int channels, double height)
    {
        const int count = Rate / 5;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(36 + count * channels * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Rate);
        writer.Write(Rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(count * channels * 2);
        for (var i = 0; i < count * channels; i++) writer.Write((short)(short.MaxValue * height * Math.Sin(i / channels * 0.06)));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Listen(void* samples, uint frames)
    {
        var mix = new Span<float>(samples, (int)frames * 2);
        for (var i = 0; i < mix.Length; i += 2) _loudest = Math.Max(_loudest, mix[i] * mix[i] + mix[i + 1] * mix[i + 1]);
        mix.Clear();
    }
}
