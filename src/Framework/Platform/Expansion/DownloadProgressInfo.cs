/*
 * Carries the download's figures; GooglePlayObbDownloader keeps one instance and overwrites it at
 * each query.
 */
namespace Zelvora.Platform;

public sealed class DownloadProgressInfo
{
    /// <summary>In bytes, as <see cref="OverallProgress"/>.</summary>
    public long OverallTotal { get; set; }

    public long OverallProgress { get; set; }

    public long TimeRemaining { get; set; }

    public float CurrentSpeed { get; set; }
}
