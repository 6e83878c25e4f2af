namespace Engine;

/// <summary>
/// Runs the engine: <see cref="Start"/> once, <see cref="Frame"/> for each picture, <see cref="Quit"/> at the end.
/// There is one engine in a process; a test starts it anew, and <see cref="OnReset"/> lets upper layers forget their statics then.
/// </summary>
public static class Host
{
    private static readonly List<Action> Resets = [];

    public static IPlatform Platform { get; private set; } = null!;

    public static HostSettings Settings { get; private set; } = new();

    public static bool IsRunning { get; private set; }

    /// <summary>Off for frames that nobody will see, as when a picture is taken after many; cameras still draw on request.</summary>
    public static bool DrawsFrames { get; set; } = true;

    /// <summary>The application asked to end; the host's loop calls <see cref="Quit"/> after the frame.</summary>
    public static bool QuitAsked { get; private set; }

    /// <summary>For static state of upper layers: called at each start, before anything of the new run exists. Subscribe in a static constructor.</summary>
    public static void OnReset(Action reset)
    {
        lock (Resets) Resets.Add(reset);
    }

    public static void Start(IPlatform platform, HostSettings settings)
    {
        if (IsRunning) Quit();
        Platform = platform;
        Settings = settings;
        (QuitAsked, DrawsFrames) = (false, true);
        Log.Reset();
        MakeDataFolder(settings.DataFolder);
        Time.Reset(() => platform.RealTime);
        Chance.Begin(settings.Seed ?? Random.Shared.Next());
        ForgetLastRun(settings);
        lock (Resets)
            foreach (var reset in Resets) reset();
        IsRunning = true;
    }

    /// <summary>The engine's own static state. Resources come before those who tell them what they can read.</summary>
    private static void ForgetLastRun(HostSettings settings)
    {
        World.Reset();
        RoutineScheduler.Reset();
        SceneHost.Reset();
        Recipes.Reset();
        Resources.Reset(settings.ResourcesFolder, settings.ResourcePack);
        MainThread.Reset();
        Preferences.Reset(Path.Combine(settings.DataFolder, "preferences.json"));
        Input.Reset();
        Gestures.Reset();
        EventSystem.Reset();
        Tweens.Reset();
        SceneDrawing.Reset();
        TextureMemory.Reset();
        ClipPlayer.Reset();
        Colliders.Reset();
        AudioSources.Reset();
        GlyphAtlas.Reset();
        FileLoaders.Add();
        Font.Reset();
        SpriteLoader.Reset();
    }

    /// <summary>Without its folder the game remembers nothing, but it can be played.</summary>
    private static void MakeDataFolder(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The player's folder can't be made: {e.Message}");
        }
    }

    /// <summary>One frame; the order of these steps is what all components rely on.</summary>
    public static void Frame(double realDelta)
    {
        Time.BeginFrame(realDelta);
        MainThread.RunQueued();
        SceneHost.ApplyAsked();
        Input.Read(Platform);
        EventSystem.Run();
        Gestures.Run();
        World.RunFirstFrames();
        while (Time.TakePhysicsStep()) World.RunPhysicsSteps();
        World.RunFrames();
        Tweens.Advance();
        RoutineScheduler.RunDue();
        ClipPlayer.AdvanceAll();
        AudioSources.Refresh();
        World.RunFirstFrames();
        World.RunAfterFrames();
        Destruction.RunAsked();
        InterfaceLayout.Run();
        if (DrawsFrames) SceneDrawing.DrawFrame();
        RoutineScheduler.RunEndOfFrame();
        Destruction.RunAsked();
    }

    public static void Focus(bool focused) => World.Tell(c => c.OnAppFocus(focused));

    public static void Pause(bool paused)
    {
        AudioClock.SetPaused(paused);
        World.Tell(c => c.OnAppPause(paused));
    }

    /// <summary>For a program that is ended from outside, without <see cref="Quit"/>: as before a sleep, everybody stores what they know.</summary>
    public static void StoreAll()
    {
        if (!IsRunning) return;
        FileWork.WaitForAll();
        MainThread.RunQueued();
        Pause(true);
        FileWork.WaitForAll();
    }

    /// <summary>Ends the application after this frame.</summary>
    public static void AskQuit() => QuitAsked = true;

    /// <summary>Tells everybody while everything still exists, then destroys all objects with their callbacks.</summary>
    public static void Quit()
    {
        if (!IsRunning) return;
        // What is being written may still have to be noted by the game.
        FileWork.WaitForAll();
        MainThread.RunQueued();
        IsRunning = false;
        World.Tell(static c => c.OnAppQuit());
        World.DestroyAll();
        Preferences.Save();
        Resources.ReportMissing();
        FileWork.WaitForAll();
    }
}
