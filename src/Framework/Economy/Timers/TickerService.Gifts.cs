using Engine;
using Zelvora.Economy;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>The countdown to the next daily gift.</summary>
public sealed partial class TickerService
{
    private const string Gifts = "gifts";

    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public RewardStateModel rewardStateModel = null!;

    [PostConstruct]
    public void Init() => StartRewardTimer();

    /// <summary>Nothing counts down when the gift may be collected already.</summary>
    public void StartRewardTimer()
    {
        if (!SdkSettingsData.Instance.IsRewardSystemEnabled) return;
        CoreLogger.LogDebug("<color=yellow>RewardTimer</color>", "Init");
        if (RewardTimerCooldown() is > 0 and var seconds) StartTimer(seconds, RewardTimerID, looping: false);
    }

    /// <summary>Seconds until the next gift; 0 when it may be collected.</summary>
    public float RewardTimerCooldown()
    {
        var (delay, elapsed) = (GetRewardDelayInSeconds(), GetSecondsSinceReward());
        CoreLogger.LogDebug("<color=yelow>RewardTimer: Last rewarded date </color> ", rewardStateModel.GetLastRewardedDate(Gifts));
        CoreLogger.LogDebug("<color=yelow>RewardTimer: Reward cooldown </color> ", $"{delay:0}");
        CoreLogger.LogDebug("<color=yelow>RewardTimer: Difference in time </color>", $"{elapsed:0}");
        if (IsExpired(delay, elapsed))
        {
            CoreLogger.LogDebug("<color=yelow> RewardTimer: </color>", "Timer expired");
            return 0;
        }
        var left = (float)(delay - elapsed);
        CoreLogger.LogDebug("<color=yelow>RewardTimer: New time </color>", $"{left:0}");
        return left;
    }

    public bool RewardTimerExpired() => IsExpired(GetRewardDelayInSeconds(), GetSecondsSinceReward());

    /// <summary>The whole wait before the next gift, however much of it has passed.</summary>
    public float GetRewardDelayInSeconds()
    {
        var delay = rewardStateModel.GetNextDelay(Gifts) ?? 0;
        return rewardConfigModel.GetDelayType(Gifts) switch
        {
            DelayType.Hours => delay * 3600f,
            DelayType.Days => delay * 86400f,
            DelayType.Minutes => delay * 60f,
            _ => 1,
        };
    }

    /// <summary>A gift from the future keeps nobody waiting.</summary>
    private static bool IsExpired(float delay, double elapsed) => elapsed < 0 || elapsed >= delay;

    /// <summary>Less than nothing when there was no gift yet.</summary>
    private double GetSecondsSinceReward() =>
        rewardStateModel.GetRewardHistory(Gifts).LastOrDefault() is { } last ? serverTime.GetTimeSince(last.rewardDate).TotalSeconds : -1;
}
