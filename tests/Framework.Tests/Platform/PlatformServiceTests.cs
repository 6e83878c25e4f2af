using Engine;
using Zelvora.Platform;
using Zelvora.ZVPlugins;

namespace Zelvora.Tests;

/// <summary>Rating, permissions and expansion files, on devices of the test's own.</summary>
public sealed class PlatformServiceTests : IDisposable
{
    private const string Camera = "android.permission.CAMERA", Storage = "android.permission.WRITE_EXTERNAL_STORAGE";

    private readonly StoreFolder _folder = new();
    private HeadlessHost _host = null!;

    public PlatformServiceTests() => Start("1.4.2");

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }

    private void Start(string version)
    {
        _host = new HeadlessHost(new HostSettings { DataFolder = _folder.Data, Version = version });
        DeviceBridge.Current = new Device();
    }

    [Fact]
    public void Who_has_rated_is_left_in_peace_and_who_wants_no_question_gets_none()
    {
        var rating = new RateUsService();
        Assert.True(rating.ShouldShowRateUs() && rating.SmallSatisfactionPointReached());
        rating.DialogResultEvent(RateUsDialogResult.Rate, neverShow: false, userAction: true);
        _host.Seconds(170);
        Assert.False(rating.ShouldShowRateUs());
        _host.Seconds(20);
        Assert.True(rating.ShouldShowRateUs());
        rating.SetActive(false);
        Assert.Equal((false, true), (rating.ShouldShowRateUs(), rating.NeverShow));
        Assert.Equal(142, Preferences.GetInt("lastUpdatedVersion"));
        new RateUsService().DialogResultEvent(RateUsDialogResult.Later, neverShow: true, userAction: true);

        _host.Dispose();
        Start("1.5-beta");
        rating = new RateUsService();
        Assert.False(rating.LargeSatisfactionPointReached());
        Assert.Equal(142, Preferences.GetInt("lastUpdatedVersion"));
    }

    [Fact]
    public void Only_an_answer_with_its_name_ends_a_request()
    {
        var device = (Device)DeviceBridge.Current!;
        var answers = new List<string>();
        var wrapper = new PublishingAndroidPermissionsWrapper();
        wrapper.RequestPermissions([Camera]).Done(a => answers.Add($"camera {a.IsGranted(Camera)} {a.IsGranted(Storage)}"));
        wrapper.RequestPermissions([Storage, Camera]).Done(a => answers.Add($"both {a.permissions.Count}"));
        Assert.Equal([Camera, $"{Storage};{Camera}"], device.Requests);
        device.Answer($"{Storage};TRUE;odd");
        Assert.Empty(answers);
        _host.Frames(1);
        Assert.Equal(["both 1"], answers);
        device.Answer($"{Camera};true;{Storage};perhaps");
        _host.Frames(1);
        Assert.Equal(["both 1", "camera True False"], answers);

        DeviceBridge.Current = new SimulatedDevice();
        Assert.Null(GooglePlayObbDownloadManager.GetGooglePlayObbDownloader());
    }

    [Fact]
    public void Expansion_files_are_found_by_package_and_version_or_fetched_once()
    {
        var device = (Device)DeviceBridge.Current!;
        device.StoragePath = _folder.Data;
        var files = GooglePlayObbDownloadManager.GetGooglePlayObbDownloader()!;
        Assert.Same(files, GooglePlayObbDownloadManager.GetGooglePlayObbDownloader());
        Assert.Null(files.GetMainOBBPath());
        var expected = $"{_folder.Data}/Android/obb/a.game/main.7.a.game.obb";
        Directory.CreateDirectory(Path.GetDirectoryName(expected)!);
        File.WriteAllText(expected, "");
        Assert.Equal((expected, null), (files.GetMainOBBPath(), files.GetPatchOBBPath()));
        device.StorageState = "removed";
        Assert.Null(files.GetMainOBBPath());

        Assert.Equal(OBBDownloadState.STATE_NONE, files.GetDownloadState());
        files.FetchOBB();
        files.FetchOBB();
        Assert.Equal((1, OBBDownloadState.STATE_DOWNLOADING), (device.Clients, files.GetDownloadState()));
        // The device throws.
        Assert.False(files.GetIsFinish());
        files.Destory();
        Assert.Equal("Starting...", files.GetDownloadState().GetOBBDownloadStateStr());
    }

    private sealed class Device : IDeviceBridge
    {
        private Action<string, string> _called = null!;

        public List<string> Requests { get; } = [];

        public int Clients { get; private set; }

        public string StoragePath { get; set; } = "";

        public string StorageState { get; set; } = "mounted";

        public IDeviceObject? CurrentActivity => new SimulatedObject
        {
            ["getPackageName"] = static _ => "a.game",
            ["getPackageManager"] = static _ => new SimulatedObject { ["getPackageInfo"] = static _ => new Version() },
        };

        public void Answer(string message) => _called("onRequestPermissionsResult", message);

        public IDeviceObject? FindClass(string name) => new SimulatedObject
        {
            ["getExternalStorageState"] = _ => StorageState,
            ["getExternalStorageDirectory"] = _ => new SimulatedObject { ["getPath"] = _ => StoragePath },
        };

        public IDeviceObject? Create(string className, params object?[] arguments)
        {
            if (!className.EndsWith("PermissionsWrapper", StringComparison.Ordinal)) Clients++;
            return new SimulatedObject
            {
                ["requestPermissions"] = a =>
                {
                    Requests.Add((string)a[0]!);
                    return null;
                },
                ["getDownloadState"] = static _ => 4,
                ["getIsFinish"] = static _ => throw new InvalidOperationException("the service is gone"),
            };
        }

        public object? CreateProxy(string interfaceName, Action<string, string> called) => _called = called;

        private sealed class Version : IDeviceObject
        {
            public void Call(string method, params object?[] arguments) { }

            public T? Call<T>(string method, params object?[] arguments) => default;

            public T? Get<T>(string field) => (T?)(object?)7;
        }
    }
}
