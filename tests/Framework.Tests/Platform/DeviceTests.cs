using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Platform;
using Zelvora.ZVPlugins;

namespace Zelvora.Tests;

public sealed class DeviceTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public DeviceTests()
    {
        foreach (var name in (string[])["ZVPInterstitialsCanvas", "ZVPRewardedAdsCanvas", "ZVPPromotionCanvas"])
            Recipes.Register(name, () => new SceneObject(name).Add<Patience>().Object);
        SceneHost.Register("First", static () => { });
        SceneHost.Register("Next", static () => { });
        SceneHost.Load("First");
        _host.Frames(3);
    }

    public void Dispose() => _host.Dispose();

    public static TheoryData<Action, string> Calls => new()
    {
        { static () => ZVPInterstitials.IsReady(), "getInterstitials.isReady()" },
        { static () => ZVPInterstitials.Show("retry", (Action?)null), "getInterstitials.show(String retry)" },
        { static () => ZVPRewardedAds.Show("rv", null), "getRewardedAds.show(String rv)" },
        { static () => ZVPCrossPromotion.Show("sessionStart", null), "getCrossPromotion.show(String sessionStart)" },
        { static () => ZVPPromotion.IsReady(), "getPromotion.isStandReady()" },
        { static () => ZVPPromotion.ShowStand("moreApps", null), "getPromotion.showStand(String moreApps)" },
        { static () => ZVPCrashTool.AddBreadCrumb("here"), "getCrashTool.addBreadCrumb(String here)" },
        { static () => ZVPCrashTool.ClearAllBreadCrumbs(), "getCrashTool.clearAllBreadCrumbs()" },
        {
            static () => ZVPAnalytics.LogEvent("day", new Dictionary<string, object> { ["n"] = 2 }, timed: true, isInternal: false),
            "getAnalytics.logEvent(Int64 4, String day, String {\"n\":2}, Boolean True, Boolean False)"
        },
        { static () => ZVPAnalytics.EndLogEvent("day", null), "getAnalytics.endLogEvent(String day, String {})" },
        { static () => ZVPPrivacySettings.SetAge(9), "getPrivacySettings.setAge(Int32 9)" },
        { static () => ZVPPrivacySettings.CustomConsentGetConsent(), "getPrivacySettings.getConsentStr()" },
        { static () => ZVPSocial.SetPlayerScore(7, "best"), "getSocial.setPlayerScore(Int64 7, String best)" },
        { static () => ZVPSocial.ReportProgress("cake", 100), "getSocial.reportProgress(String cake, Double 100)" },
        { static () => ZVPPopupMgr.ShouldShow("RateUs"), "getPopUpMgr.shouldShow(String RateUs)" },
        { static () => ZVPCore.IsConnectedToTheInternet(), "getConnectivityManager.isConnectedToTheInternet()" },
        { static () => ZVPCore.IsRemoteConfigEnabled(), "getRemoteConfig.isEnabled()" },
        { static () => ZVPCore.GetSessionNumber(), "getSessionMgr.getSessionNumber()" },
    };

    [Theory]
    [MemberData(nameof(Calls), DisableDiscoveryEnumeration = true)]
    public void A_facade_calls_the_device_by_name_and_types_and_keeps_its_service(Action call, string expected)
    {
        var calls = new List<string>();
        DeviceBridge.Current = new Recording(calls);
        call();
        string[] way = ["com.zelvora.zvplugins.zvpcore.ZVPCommunicationInterface", "getInstance()", "getServiceManager()", expected.Split('.')[0] + "()"];
        Assert.Equal([.. way, expected], calls);
        calls.Clear();
        call();
        Assert.Equal([expected], calls);
    }

    [Fact]
    public void Without_a_device_every_service_is_away_and_nobody_waits()
    {
        DeviceBridge.Current = null;
        var answers = new List<bool>();
        Assert.False(ZVPRewardedAds.IsReady() || ZVPRewardedAds.Show("rv", answers.Add));
        ZVPSocial.SignIn(force: true, answers.Add);
        Assert.Equal([false, false], answers);
    }

    [Theory]
    [InlineData("wait", true)]
    [InlineData("cross", false)]
    [InlineData("back", false)]
    [InlineData("scene", false)]
    [InlineData("quit", false)]
    public void A_gift_that_ends_in_any_way_at_any_moment_answers_once_and_lets_the_music_go_on(string end, bool earned)
    {
        ZVPCore.Setup();
        foreach (var moment in end == "quit" ? [0] : (int[])[0, 1, 5])
        {
            var (answers, pauses) = (new List<bool>(), new List<bool>());
            void Hear(bool paused) => pauses.Add(paused);
            ZVPCore.PauseGameMusicEvent += Hear;
            Assert.True(ZVPRewardedAds.Show("rv", answers.Add));
            Assert.Empty(answers);
            _host.Frames(moment);
            var gift = SceneObject.FindFirst<Patience>()!;
            switch (end)
            {
                case "cross": gift.Close(); break;
                case "back": Assert.True(ZVPCore.OnBackPressed()); break;
                case "scene": SceneHost.Load("Next"); break;
                case "quit": Host.Quit(); break;
            }
            if (end != "quit") _host.Frames(40);
            Assert.Equal([earned], answers);
            Assert.False(pauses[^1]);
            ZVPCore.PauseGameMusicEvent -= Hear;
            if (end != "quit") Assert.False(ZVPCore.OnBackPressed());
        }
    }

    [Fact]
    public void The_music_goes_on_when_nobody_wants_silence_any_more()
    {
        var heard = new List<bool>();
        ZVPCore.PauseGameMusicEvent += heard.Add;
        ZVPSoundMgr.PauseGameMusic(true, ZVPSoundMgr.Caller.INTERSTITIAL);
        ZVPSoundMgr.PauseGameMusic(true, ZVPSoundMgr.Caller.REWARDED_ADS);
        ZVPSoundMgr.PauseGameMusic(false, ZVPSoundMgr.Caller.INTERSTITIAL);
        Assert.Equal([true, true], heard);
        ZVPSoundMgr.PauseGameMusic(false, ZVPSoundMgr.Caller.REWARDED_ADS);
        Assert.Equal([true, true, false], heard);
    }

    [Fact]
    public void Whoever_waits_hears_also_when_another_comes_or_the_message_is_nonsense()
    {
        ZVPCore.Setup();
        var answers = new List<string>();
        ZVPRewardedAds.Show("rv", watched => answers.Add($"first {watched}"));
        ZVPRewardedAds.Show("rv", watched => answers.Add($"second {watched}"));
        Assert.Equal(["second False"], answers);
        SceneObject.FindFirst<Patience>()!.Close();
        _host.Frames(3);
        Assert.Equal(["second False", "first False"], answers);
        ZVPRewardedAds.Show("rv", watched => answers.Add($"third {watched}"));
        DeviceMessages.Send(ZVPSceneObject.ObjectName, "OnRewardedAdsClosed", "{nonsense");
        DeviceMessages.Send(ZVPSceneObject.ObjectName, "Close");
        _host.Frames(2);
        Assert.Equal("third False", answers[^1]);
    }

    [Fact]
    public void Who_is_refused_may_ask_again_at_once()
    {
        var device = new Recording([]);
        DeviceBridge.Current = device;
        var gifts = new PublishingRewardedAdsProvider { rewardedAdWillShowSignal = new(), rewardedAdClosedSignal = new() };
        gifts.rewardedAdClosedSignal.AddOnce(_ =>
        {
            device.Answer = true;
            gifts.ShowAd();
        });
        Assert.True(gifts.ShowAd().IsDone);
        Assert.True(gifts.IsAdPlaying());
    }

    [Theory]
    [InlineData("{\"a\":[1,2.5,true,null,\"\\u00e9\\n\"]}", true)]
    [InlineData("{\"a\":1,}", false)]
    [InlineData("[1 2]", false)]
    [InlineData("[1", false)]
    [InlineData("", false)]
    public void Texts_for_the_device_are_plain_ASCII_and_come_back_the_same(string text, bool isJson)
    {
        var value = ZVPJson.Deserialize(text);
        Assert.Equal(isJson, value is not null);
        if (isJson) Assert.Equal(text, ZVPJson.Serialize(value));
    }

    [Fact]
    public void Only_numbers_go_to_the_device_as_numbers() =>
        Assert.Equal("[-1,0.5,7,\"12/24/2026 00:00:00\",\"NoNetwork\"]",
            ZVPJson.Serialize(new object[] { (sbyte)-1, 0.5f, 7L, new DateTime(2026, 12, 24), SocialNetwork.NoNetwork }));

    [Fact]
    public void A_handle_waits_in_real_time_for_its_own_moment()
    {
        var device = new Recording([]);
        DeviceBridge.Current = device;
        var (manager, closed) = MakeLocations();
        ZVPCore.Setup();
        Time.Scale = 0;
        var results = new List<bool>();
        manager.Get(ApplicationLocation.SceneTransitions).Open(result => results.Add(result.success), 5);
        manager.Get(ApplicationLocation.MoreApps).Open(result => results.Add(result.success), -1);
        Assert.Equal([false], results);
        _host.Frames(10);
        device.Answer = true;
        DeviceMessages.Send(ZVPSceneObject.ObjectName, "OnInterstitialLoaded", "{\"loaded\":true}");
        _host.Frames(3);
        Assert.Equal([false, true], results);
        Assert.True(manager.IsViewVisible());
        DeviceMessages.Send(ZVPSceneObject.ObjectName, "OnInterstitialClosed");
        _host.Frames(2);
        Assert.Equal(["sceneTransitions True"], closed);
        device.Answer = false;
        manager.Get(ApplicationLocation.SceneTransitions).Open(result => results.Add(result.success), 5);
        _host.Frames(310);
        Assert.Equal([false, true, false], results);
    }

    private static (PublishingLocationManagerProvider Manager, List<string> Closed) MakeLocations()
    {
        var context = new Context();
        context.Share<PauseGameMusicSignal>();
        context.Share<LocationLoadedSignal>();
        context.Share<LocationShownSignal>();
        context.Share<LocationClosedSignal>();
        context.CrossContextBinder.Bind<ICrashTools>().To<NullPublishingCrashTools>().ToSingleton();
        context.CrossContextBinder.Bind(null, typeof(ILocationManager), typeof(PublishingLocationManagerProvider)).To<PublishingLocationManagerProvider>().ToSingleton();
        context.CrossContextBinder.Bind<IPopupHandle>().To<PopupHandle>();
        context.CrossContextBinder.Bind<Kernel.IRoutineRunner>().ToValue(new SceneObject("Runner").Add<Runner>());
        var closed = new List<string>();
        context.InjectionBinder.GetInstance<LocationClosedSignal>().AddListener(r => closed.Add($"{r.location} {r.success}"));
        return (context.InjectionBinder.GetInstance<PublishingLocationManagerProvider>(), closed);
    }

    private sealed class Runner : Component, Kernel.IRoutineRunner
    {
        public RoutineHandle StartRoutine(IEnumerator routine) => base.StartRoutine(routine);
    }

    /// <summary>A gift that opens after half a second.</summary>
    private sealed class Patience : SimulatedCanvas
    {
        private int _frames;

        protected override string Outcome => _frames > 30 ? "{\"shouldReward\":true}" : "";

        public override void OnFrame()
        {
            if (++_frames > 30) Close();
        }
    }

    private sealed class Recording(List<string> calls) : IDeviceBridge, IDeviceObject
    {
        private string _service = "";

        public bool Answer { get; set; }

        public IDeviceObject? CurrentActivity => null;

        public IDeviceObject? FindClass(string name)
        {
            calls.Add(name);
            return this;
        }

        public IDeviceObject? Create(string className, params object?[] arguments) => null;

        public object? CreateProxy(string interfaceName, Action<string, string> called) => null;

        public void Call(string method, params object?[] arguments) => Call<object>(method, arguments);

        public T? Call<T>(string method, params object?[] arguments)
        {
            calls.Add($"{_service}{method}({string.Join(", ", arguments.Select(static a => FormattableString.Invariant($"{a?.GetType().Name} {a}")))})");
            if (typeof(T) == typeof(IDeviceObject)) return (T)(object)(method is "getInstance" or "getServiceManager" ? this : new Recording(calls) { _service = method + ".", Owner = this });
            return typeof(T) == typeof(bool) ? (T)(object)(Owner ?? this).Answer : default;
        }

        private Recording? Owner { get; init; }

        public T? Get<T>(string field) => default;
    }
}
