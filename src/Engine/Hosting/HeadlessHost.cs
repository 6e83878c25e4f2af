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

    protected override InputFrame Hand => Platform.Next;

    public override void Frames(int count)
    {
        for (var i = 0; i < count && !Host.QuitAsked; i++)
        {
            FileWork.WaitForAll();
            Platform.RealTime += FrameTime;
            Host.Frame(FrameTime);
        }
    }

    public void Dispose()
    {
        Host.Quit();
        if (_ownFolder is not null) Directory.Delete(_ownFolder, recursive: true);
    }
}
