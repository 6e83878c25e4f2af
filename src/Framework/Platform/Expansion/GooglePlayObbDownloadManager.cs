/*
 * Creates the expansion file downloader at the first request that can have one, and hands out the
 * same one until a host reset.
 */
using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

public static class GooglePlayObbDownloadManager
{
    private static IGooglePlayObbDownloader? _downloader;

    static GooglePlayObbDownloadManager() => Host.OnReset(static () => _downloader = null);

    /// <summary>The one downloader; none where there are no such files.</summary>
    public static IGooglePlayObbDownloader? GetGooglePlayObbDownloader()
    {
        // Finding this class marks the device as Android; otherwise nothing is stored and the next
        // call tries again.
        if (_downloader is null && DeviceBridge.Current is { } device && device.FindClass("android.os.Build") is not null) _downloader = new GooglePlayObbDownloader(device);
        return _downloader;
    }
}
