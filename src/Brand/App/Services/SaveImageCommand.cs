using Engine;

namespace Lumora.App;

/// <summary>Does what <see cref="SaveImageSignal"/> asks, on another thread.</summary>
public sealed class SaveImageCommand : Command
{
    [Inject] public string ImagePath { get; set; } = "";
    [Inject] public Action<bool> endAction { get; set; } = null!;

    public override void Execute()
    {
        Retain();
        var (source, folder, cache) = (ImagePath, Host.Settings.PicturesFolder, Host.Settings.CacheFolder);
        FileWork.Do(() =>
        {
            var error = Copy(source, folder, cache);
            MainThread.Post(() => End(error));
        });
    }

    private void End(string? error)
    {
        if (error is not null) Log.Error($"The picture can't be saved among the user's own: {error}");
        Release();
        endAction(error is null);
    }

    /// <summary>Gives what went wrong. Then the picture stays where it is.</summary>
    private static string? Copy(string source, string folder, string cache)
    {
        try
        {
            var bytes = File.ReadAllBytes(source);
            SafeFile.Write(FreePath(folder, Path.GetFileNameWithoutExtension(source), bytes is [0xFF, 0xD8, ..] ? ".jpg" : ".png"), bytes);
            if (Path.GetDirectoryName(Path.GetFullPath(source)) == Path.GetFullPath(cache)) File.Delete(source);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return e.Message;
        }
    }

    /// <summary>Nothing that the user has is written over.</summary>
    private static string FreePath(string folder, string name, string ending)
    {
        var path = Path.Combine(folder, name + ending);
        for (var number = 2; File.Exists(path); number++) path = Path.Combine(folder, $"{name} ({number}){ending}");
        return path;
    }
}
