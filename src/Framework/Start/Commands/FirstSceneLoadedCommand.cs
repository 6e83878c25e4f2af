/*
 * Runs when FirstSceneLoadedSignal is dispatched, which carries the scene name. Execute logs the
 * name and, on Android or iOS, goes on to ReportLoadingTime, which sends the engine's clock
 * reading to analytics. MainContext and GameContext both bind the command with Once, each to its
 * own instance of the signal.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Tells analytics how long the application took until its first scene. On a computer it only tells the log.</summary>
public sealed class FirstSceneLoadedCommand(string sceneName, AnalyticsService analyticsService, IAppInfo appInfoService) : GameCommand
{
    public enum PlatformType
    {
        IOS_MOBILE = 0,
        IOS_TABLET = 1,
        ANDROID = 2,
        ANDROID_MOBILE = 3,
        ANDROID_TABLET = 4,
    }

    public static PlatformType Platform => PlatformType.ANDROID;

    public override void Execute()
    {
        Tell($"FirstSceneLoadedCommand - Scene name :{sceneName}");
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()) ReportLoadingTime();
    }

    public void ReportLoadingTime()
    {
        // The cast drops the fraction: 7.9 is reported as 7.
        var loadingTime = (int)Time.RealNow;
        Tell($"ReportLoadingTime - {loadingTime}s");
        var parameters = new Dictionary<string, object>
        {
            ["clientVersion"] = appInfoService.BundleVersion,
            ["loadingTime"] = loadingTime,
            ["platform"] = Platform.ToString(),
        };
        analyticsService.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, "loadingTime", parameters, timed: false);
    }
}
