using System.Globalization;

namespace Lumora.Content;

/// <summary>A countdown to a moment of the clock, also while the game is closed. It does nothing by itself: ask <see cref="IsTargetReached"/>.</summary>
public sealed class LumoTimerData
{
    // In universal time, so that a change to summer time neither shortens nor lengthens it.
    private DateTime _target;

    public LumoTimerData() { }

    public LumoTimerData(TimeSpan intervalTime, string? notificationText) => (IntervalTime, NotificationText) = (intervalTime, notificationText);

    public bool IsTiming { get; set; }

    /// <summary>By the device's clock.</summary>
    public DateTime TargetTime { get => _target.ToLocalTime(); set => _target = value.ToUniversalTime(); }

    public TimeSpan IntervalTime { get; set; }

    public int FinishCount { get; set; }

    public string? NotificationText { get; set; }

    /// <summary>"00:01:30", with days as "1.02:00:00". What is no such text changes nothing.</summary>
    public string IntervalString
    {
        get => IntervalTime.ToString("c", CultureInfo.InvariantCulture);
        set
        {
            if (TimeSpan.TryParseExact(value, "c", CultureInfo.InvariantCulture, out var interval)) IntervalTime = interval;
        }
    }

    public bool IsTargetReached => !IsTiming || DateTime.UtcNow >= _target;

    public bool StartTimer()
    {
        IsTiming = true;
        _target = DateTime.UtcNow + IntervalTime;
        return true;
    }

    public void FinishTimer()
    {
        IsTiming = false;
        FinishCount++;
        ReachTargetNow();
    }

    public void ResetFinishCount() => FinishCount = 0;

    public void ReachTargetNow() => _target = DateTime.UtcNow;

    public void ChangeTarget(DateTime target) => TargetTime = target;

    public void ChangeTarget(TimeSpan by) => _target += by;

    /// <param name="interval">The new one.</param>
    /// <param name="changeTarget">Moves the end of a running countdown, too.</param>
    public void ChangeInterval(TimeSpan interval, bool changeTarget)
    {
        if (changeTarget && IsTiming) _target += interval - IntervalTime;
        IntervalTime = interval;
    }

    public void ChangeNotificationText(string text) => NotificationText = text;

    /// <summary>The same countdown, without what it had finished and would say.</summary>
    public LumoTimerData Clone() => new() { IsTiming = IsTiming, IntervalTime = IntervalTime, _target = _target };
}
