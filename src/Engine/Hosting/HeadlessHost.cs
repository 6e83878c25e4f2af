namespace Engine;

/// <summary>Runs the whole game without a window: time passes only when a test says so, and a hand taps where it points.</summary>
public sealed class HeadlessHost : SimulatedPlayer, IDisposable
{
    private readonly string? _ownFolder;

    /// <param name="settings">Without a data folder the host makes a temporary one and removes it at the end.</param>
    public HeadlessHost(HostSettings? settings = null)
    {
        settings ??= new HostSettings();
        if (settings.DataFolder.Length == 0)
            settings = settings with { DataFolder = _ownFolder = Directory.CreateTempSubdirectory("confetti-").FullName };
        Host.Start(Platform, settings);
    }

    public HeadlessPlatform Platform { get; } = new();

    /// <summary>How many frames pass between two pieces of <see cref="FileWork"/>, as with an old disk; 0 for one that never lets anybody wait.</summary>
    public int FramesForFiles
    {
        get;
        set
        {
            field = value;
            FileWork.WaitForAll();
            FileWork.IsHeldBack = value > 0;
        }
    }

    protected override InputFrame Hand => Platform.Next;

    public override void Frames(int count)
    {
        for (var i = 0; i < count && !Host.QuitAsked; i++)
        {
            if (FramesForFiles == 0) FileWork.WaitForAll();
            else if (Time.FrameCount % FramesForFiles == 0) FileWork.LetOneThrough();
            Platform.RealTime += FrameTime;
            Host.Frame(FrameTime);
        }
    }

    public void Dispose()
    {
        Host.Quit();
        FramesForFiles = 0;
        if (_ownFolder is not null) Directory.Delete(_ownFolder, recursive: true);
    }
}
