/*
 * Names the states that the download client reports as integers, and turns them into text for the
 * player. GooglePlayObbDownloader casts the device's number straight to the enum, so renumbering a
 * member would change what a report means. The cast checks nothing, so a value without a name can
 * turn up.
 */
namespace Zelvora.Platform;

/// <summary>The download service's own numbers.</summary>
public enum OBBDownloadState
{
    /// <summary>
    /// Also what GetDownloadState returns before there is a client or after a failed call.
    /// </summary>
    STATE_NONE = 0,
    STATE_IDLE = 1,
    STATE_FETCHING_URL = 2,
    STATE_CONNECTING = 3,
    STATE_DOWNLOADING = 4,
    STATE_COMPLETED = 5,
    STATE_PAUSED_NETWORK_UNAVAILABLE = 6,
    STATE_PAUSED_BY_REQUEST = 7,
    STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION = 8,
    STATE_PAUSED_NEED_CELLULAR_PERMISSION = 9,
    STATE_PAUSED_WIFI_DISABLED = 10,
    STATE_PAUSED_NEED_WIFI = 11,
    STATE_PAUSED_ROAMING = 12,
    STATE_PAUSED_NETWORK_SETUP_FAILURE = 13,
    STATE_PAUSED_SDCARD_UNAVAILABLE = 14,
    /// <summary>
    /// The numbering skips 15, so this value has to stay written out.
    /// </summary>
    STATE_FAILED_FETCHING_URL = 16,
    STATE_FAILED_SDCARD_FULL = 17,
    STATE_FAILED_CANCELED = 18,
    STATE_FAILED = 19,
}

/// <summary>
/// Matches on the raw number, so one without a case, such as 0 or 15, gives "Starting..." and
/// doesn't throw.
/// </summary>
public static class OBBDownloadStateExcention
{
    /// <summary>For the player.</summary>
    public static string GetOBBDownloadStateStr(this OBBDownloadState state) => (int)state switch
    {
        1 => "Waiting for download to start",
        2 => "Looking for resources to download",
        3 => "Connecting to the download server",
        4 => "Downloading resources",
        5 => "Download finished",
        6 => "Download paused because no network is available",
        7 => "Download paused",
        8 or 10 => "Download paused because wifi is disabled",
        9 or 11 => "Download paused because wifi is unavailable",
        12 => "Download paused because you are roaming",
        13 => "Download paused. Test a website in browser",
        14 => "Download paused because the external storage is unavailable",
        16 => "Download failed because the resources could not be found",
        17 => "Download failed because the external storage is full",
        18 => "Download cancelled",
        19 => "Download failed",
        _ => "Starting...",
    };
}
