using ConfettiDays;
using Engine;
using Engine.Desktop;

namespace Viewer;

/// <summary>Starts the engine and shows what was asked for, in the window or as a picture; again after each change when it is live.</summary>
internal sealed class Look(ViewerOptions options, DesktopPlatform platform) : IDisposable
{
    private readonly string? _data = Environment.GetEnvironmentVariable("CONFETTI_DATA") is { Length: > 0 } ? null : Directory.CreateTempSubdirectory("confetti-").FullName;

    public int Run()
    {
        if (!Start()) return 1;
        if (options.Frames == 0) platform.Run(BeforeFrame);
        else TakePictures();
        while (Changes.AreWatched && options.Frames > 0 && Changes.Wait())
            if (Start()) TakePictures();
        return 0;
    }

    private bool Start()
    {
        var settings = GameFolders.Settings;
        if (Host.IsRunning) Host.Quit();
        if (_data is not null)
        {
            Directory.Delete(_data, recursive: true);
            settings = settings with { DataFolder = _data };
        }
        Host.Start(platform, settings with { Seed = options.Seed });
        Registrations.Run();
        Gallery.Register();
        if (Stage.Show(options, platform)) return true;
        Console.Error.WriteLine($"There is no scene or template {options.Name}");
        return false;
    }

    /// <summary>In the window, where a new beginning takes the place of what showed.</summary>
    private void BeforeFrame()
    {
        if (Changes.AreWatched && Changes.Take()) Start();
    }

    private void TakePictures()
    {
        var frame = 0;
        var pictures = new List<Texture>();
        platform.InputFrom = input => Gesture.Apply(options.Gestures, frame, input);
        Time.TargetFrameRate = 0;
        for (; frame < options.Frames + (options.Pictures - 1) * options.Pace && !Host.QuitAsked; frame++)
        {
            // What the frame before a picture prepares, such as letters, the picture shows.
            if (options.Out.Length == 0 || IsTaken(frame) || IsTaken(frame + 1)) platform.Frame(1 / 60d, IsTaken(frame) ? () => pictures.Add(Picture.Take()) : null);
            else platform.Skip(1 / 60d);
        }
        platform.InputFrom = null;
        if (options.Out.Length > 0 && pictures.Count > 0) Picture.Save(options.Out, pictures);
    }

    private bool IsTaken(int frame) => frame >= options.Frames - 1 && (frame - options.Frames + 1) % options.Pace == 0;

    public void Dispose()
    {
        if (Host.IsRunning) Host.Quit();
        if (_data is not null) Directory.Delete(_data, recursive: true);
    }
}
