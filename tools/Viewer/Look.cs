/*
 * Runs the viewer from start to end. Run starts the engine and then either plays the scene through
 * by itself or hands control to the platform's loop, with BeforeFrame called from there. Each
 * Start quits a running host, empties the temporary data, registers the scenes anew and shows the
 * one asked for. Dispose quits the engine and removes the temporary folder.
 */
using ConfettiDays;
using Engine;
using Engine.Desktop;
using Game.Tests;

namespace Viewer;

/// <summary>Starts the engine and shows what was asked for, in the window or as a picture; again after each change when it is live.</summary>
internal sealed class Look(ViewerOptions options, DesktopPlatform platform) : IDisposable
{
    /// <summary>
    /// Null when CONFETTI_DATA names a folder: then the settings stay as they are and nothing gets
    /// deleted, neither at a start nor at the end.
    /// </summary>
    private readonly string? _data = Environment.GetEnvironmentVariable("CONFETTI_DATA") is { Length: > 0 } ? null : Directory.CreateTempSubdirectory("confetti-").FullName;

    public int Run()
    {
        if (!Start()) return 1;
        if (options.IsPlayed) Play();
        else platform.Run(BeforeFrame);
        // A start that fails doesn't end a live run; it waits for the next change and tries again.
        while (options is { IsPlayed: true, IsLive: true } && Changes.Wait())
            if (Start()) Play();
        return 0;
    }

    private bool Start()
    {
        var settings = GameFolders.Settings;
        // The host has to quit before its data folder is deleted, or it could still be using the
        // files.
        if (Host.IsRunning) Host.Quit();
        if (_data is not null)
        {
            // Every start thus begins without saved data, also the ones after a change.
            Directory.Delete(_data, recursive: true);
            settings = settings with { DataFolder = _data, PicturesFolder = "" };
        }
        Host.Start(platform, settings with { Seed = options.Seed, ChecksRecipes = true });
        // Everything has to be registered before Stage.Show looks for the name.
        Registrations.Run();
        Gallery.Register();
        Wardrobe.Register();
        CardTable.Register();
        Workbench.Register();
        EconomyRoom.Register();
        SceneChanges.Register();
        SdkDemoScene.Register();
        if (Stage.Show(options, platform)) return true;
        Console.Error.WriteLine($"There is no scene or template {options.Name}. Scenes: {string.Join(", ", SceneHost.Names.Order(StringComparer.Ordinal))}");
        return false;
    }

    /// <summary>In the window, where a new beginning takes the place of what showed.</summary>
    private void BeforeFrame()
    {
        if (options.IsLive && Changes.Take()) Start();
    }

    private void Play()
    {
        if (options.Out.Length > 0) Time.TargetFrameRate = 0;
        var heard = new List<string>();
        AudioSource.Started += Hear;
        var player = new WindowPlayer(options, platform);
        if (options.Name == ViewerOptions.Child)
        {
            var child = new Child(player, options.Seed);
            while (!player.HasEnded) child.Touch();
            Console.WriteLine(child.Story);
        }
        else player.Frames(int.MaxValue);
        player.SavePictures();
        // The event is static, so without this the handler and its list would live on into the
        // next Play.
        AudioSource.Started -= Hear;
        if (heard.Count > 0) Console.WriteLine($"Heard: {string.Join(", ", heard)}");

        void Hear(AudioClip clip)
        {
            // Only repeats in a row are left out: pop, pop, bell, pop is told as pop, bell, pop.
            if (heard.Count == 0 || heard[^1] != clip.Name) heard.Add(clip.Name);
        }
    }

    public void Dispose()
    {
        if (Host.IsRunning) Host.Quit();
        if (_data is not null) Directory.Delete(_data, recursive: true);
    }
}
