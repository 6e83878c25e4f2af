using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The running match.</summary>
public sealed class MatchStateModel : StateModel<MatchStateData>
{
    [Inject] public MatchStartSignal matchStartSignal = null!;
    [Inject] public MatchEndSignal matchEndSignal = null!;
    [Inject] public MatchScoreUpdatedSignal matchScoreUpdateSignal = null!;

    /// <summary>The server gets the results as soon as a match ends.</summary>
    public bool SyncDataOnMatchEnd { get; set; } = true;

    /// <param name="profileId">None for the player at this machine.</param>
    public int GetScore(string? profileId = null) => 0;
}
