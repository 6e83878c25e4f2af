namespace Engine;

/// <summary>Makes textures, also where memory has run out: then those that came from files and aren't shown now go, until they are shown again.</summary>
internal static class TextureMemory
{
    /// <summary>Whoever was away for so long is hardly coming back in the next moments.</summary>
    private const int HiddenFrames = 300;

    private static readonly List<WeakReference<Texture>> FromFiles = [];

    /// <exception cref="OutOfMemoryException">Cameras can't draw into it, and nobody must take it for their picture.</exception>
    public static int Create(Texture texture, IGraphicsDevice device)
    {
        if (texture.IsFromFile) FromFiles.Add(new WeakReference<Texture>(texture));
        try
        {
            return device.CreateTexture(texture);
        }
        catch (OutOfMemoryException)
        {
            MakeRoom();
        }
        try
        {
            return device.CreateTexture(texture);
        }
        catch (OutOfMemoryException) when (!texture.IsTarget)
        {
            Log.Error($"There is no memory for the picture {texture.Name}");
            return device.CreateTexture(new Texture(1, 1));
        }
    }

    /// <summary>Textures from files that haven't been shown for so many frames. A later use makes them anew.</summary>
    public static void ReleaseHidden(int frames = HiddenFrames)
    {
        foreach (var entry in FromFiles)
            if (entry.TryGetTarget(out var texture) && texture.ShownIn < Time.FrameCount - frames) texture.Release();
        FromFiles.RemoveAll(static entry => !entry.TryGetTarget(out var texture) || !texture.IsOnDevice);
    }

    private static void MakeRoom()
    {
        Log.Warning("Memory has run out: what isn't shown goes");
        ReleaseHidden(1);
        Resources.ReleaseUnused();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Host.Platform.GiveBackMemory();
    }

    public static void Reset() => FromFiles.Clear();
}
