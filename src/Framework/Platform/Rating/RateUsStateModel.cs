/*
 * Wraps the saved rating state in properties whose setters all go through Set, so changes should
 * be made here and not on the data's fields. RateUsView writes LastDisplayed; RateUsService keeps
 * its own values in Preferences.
 */
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>When the player was asked last to rate the game, and whether that may happen again.</summary>
public sealed class RateUsStateModel : StateModel<RateUsStateData>
{
    public int SatisfactionPoints { get => _data.satisfactionPoints; set => Set(out _data.satisfactionPoints, value); }

    public bool NeverShow { get => _data.neverShow; set => Set(out _data.neverShow, value); }

    public DateTime LastDisplayed { get => _data.lastDisplayed; set => Set(out _data.lastDisplayed, value); }

    public string LastUpdateVersion { get => _data.lastUpdateVersion; set => Set(out _data.lastUpdateVersion, value); }

    /// <summary>
    /// Uses the property so that the reset passes through Set as well.
    /// </summary>
    public void ResetSatisfactionPoints() => SatisfactionPoints = 0;
}

public sealed class RateUsStateData : IStateData
{
    public int satisfactionPoints;
    public bool neverShow;
    /// <summary>
    /// Holds DateTime.MinValue until a date is set.
    /// </summary>
    public DateTime lastDisplayed;
    public string lastUpdateVersion = "";

    public string GetStateName() => "rateUsState";

    public string ToLogString() => $"RateUsState: {Engine.JsonMapper.ToJson(this)}";
}
