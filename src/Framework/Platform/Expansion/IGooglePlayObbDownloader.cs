namespace Zelvora.Platform;

/// <summary>Finds the large files that a store keeps beside the game's package, and fetches them when they are missing.</summary>
public interface IGooglePlayObbDownloader
{
    /// <summary>Their folder; none while the device's storage is away.</summary>
    string? GetExpansionFilePath();

    /// <summary>None when there is no such file.</summary>
    string? GetMainOBBPath();

    /// <inheritdoc cref="GetMainOBBPath"/>
    string? GetPatchOBBPath();

    void FetchOBB();

    DownloadProgressInfo GetDownloadProgressInfo();

    void OnAppResume();

    void OnAppStop();

    void OnResumeDownload(bool isNoWifi);

    void OnPauseDownload();

    void OnAbortDownload();

    OBBDownloadState GetDownloadState();

    bool GetIsFinish();

    void Destory();
}
