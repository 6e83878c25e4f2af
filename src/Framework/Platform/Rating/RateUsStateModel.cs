using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>When the player was asked last to rate the game, and whether that may happen again.</summary>
public sealed class RateUsStateModel : StateModel<RateUsStateData>
{
    public int SatisfactionPoints { get => _data.satisfactionPoints; set => Change(() => _data.satisfactionPoints = value); }

    public bool NeverShow { get => _data.neverShow; set => Change(() => _data.neverShow = value); }

    public DateTime LastDisplayed { get => _data.lastDisplayed; set => Change(() => _data.lastDisplayed = value); }

    public string LastUpdateVersion { get => _data.lastUpdateVersion; set => Change(() => _data.lastUpdateVersion = value); }

    public void ResetSatisfactionPoints() => SatisfactionPoints = 0;

    private void Change(Action set)
    {
        set();
        Save();
    }
}

public sealed class RateUsStateData : IStateData
{
    public int satisfactionPoints;
    public bool neverShow;
    public DateTime lastDisplayed;
    public string lastUpdateVersion = "";

    public string GetStateName() => "rateUsState";

    public string ToLogString() => $"RateUsState: {Engine.JsonMapper.ToJson(this)}";
}
