/*
 * Builds the paths of the main and patch expansion files, checks that they exist, and drives the
 * device's download client. FetchOBB has to come first: until it has created the client, the other
 * download calls do nothing, and the queries give zero, false or the record as it stands. Calls to
 * the client run through Try, which logs an exception and goes on, whereas the path lookups let
 * exceptions out.
 */
using System.Globalization;
using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Looks for the files on the device's storage, and lets the device's own service fetch them.</summary>
internal sealed class GooglePlayObbDownloader(IDeviceBridge device) : IGooglePlayObbDownloader
{
    private const string ClientClass = "com.zelvora.obbdownloader.ObbDownloadClient", Mounted = "mounted";

    private readonly IDeviceObject? _storage = device.FindClass("android.os.Environment");
    private readonly DownloadProgressInfo _progress = new();
    private IDeviceObject? _client;
    private string? _folder;
    private (string Name, int Version)? _package;

    /// <summary>
    /// Read from the device once and then kept; without an activity it is an empty name and version
    /// 0.
    /// </summary>
    private (string Name, int Version) Package => _package ??= ReadPackage();

    private (string Name, int Version) ReadPackage()
    {
        var name = device.CurrentActivity?.Call<string>("getPackageName") ?? "";
        var info = device.CurrentActivity?.Call<IDeviceObject>("getPackageManager")?.Call<IDeviceObject>("getPackageInfo", name, 0);
        return (name, info?.Get<int>("versionCode") ?? 0);
    }

    public string? GetExpansionFilePath()
    {
        // The mount state is asked each time, and the kept folder is dropped while the storage is
        // away, so it is built anew after a remount.
        if (_storage?.Call<string>("getExternalStorageState") != Mounted) return _folder = null;
        return _folder ??= $"{_storage.Call<IDeviceObject>("getExternalStorageDirectory")?.Call<string>("getPath")}/Android/obb/{Package.Name}";
    }

    public string? GetMainOBBPath() => Find("main");

    public string? GetPatchOBBPath() => Find("patch");

    private string? Find(string kind)
    {
        if (GetExpansionFilePath() is not { } folder) return null;
        // Version 42 of a package com.example.game gives main.42.com.example.game.obb, so a file
        // left from another version code isn't found.
        var path = $"{folder}/{kind}.{Package.Version.ToString(CultureInfo.InvariantCulture)}.{Package.Name}.obb";
        return File.Exists(path) ? path : null;
    }

    /// <summary>Once is enough.</summary>
    public void FetchOBB() => Try(() =>
    {
        // An existing client is neither created nor checked again until Destory has cleared it.
        if (_client is not null) return;
        _client = device.Create(ClientClass);
        _client?.Call("Check", device.CurrentActivity);
    });

    /// <summary>Always the same record.</summary>
    public DownloadProgressInfo GetDownloadProgressInfo()
    {
        Try(() =>
        {
            // Without a client or an answer the record keeps its last values; otherwise it is
            // overwritten in place, and whoever holds it sees the new figures.
            if (_client?.Call<IDeviceObject>("GetProgressInfo") is not { } now) return;
            _progress.CurrentSpeed = now.Get<float>("mCurrentSpeed");
            _progress.OverallProgress = now.Get<long>("mOverallProgress");
            _progress.OverallTotal = now.Get<long>("mOverallTotal");
            _progress.TimeRemaining = now.Get<long>("mTimeRemaining");
        });
        return _progress;
    }

    public void OnAppResume() => Tell("onResume");

    public void OnAppStop() => Tell("onStop");

    public void OnResumeDownload(bool isNoWifi) => Tell("resumeDownload", isNoWifi);

    public void OnPauseDownload() => Tell("pauseDownload");

    public void OnAbortDownload() => Tell("abortDownload");

    public OBBDownloadState GetDownloadState()
    {
        // Stays 0, which is STATE_NONE, when there is no client or the call throws.
        var state = 0;
        Try(() => state = _client?.Call<int>("getDownloadState") ?? 0);
        return (OBBDownloadState)state;
    }

    public bool GetIsFinish()
    {
        var isFinished = false;
        Try(() => isFinished = _client?.Call<bool>("getIsFinish") ?? false);
        return isFinished;
    }

    public void Destory()
    {
        // The abort needs the client and so goes before the field is cleared; after that FetchOBB
        // can create a new one.
        OnAbortDownload();
        _client = null;
    }

    private void Tell(string method, params object?[] arguments) => Try(() => _client?.Call(method, arguments));

    /// <summary>The device may throw anything.</summary>
    private static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
        }
    }
}
