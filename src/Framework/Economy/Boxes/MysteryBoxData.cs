using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What was in a box; neither when nothing was.</summary>
public sealed record MysteryBoxData(IReadOnlyList<GameElementData>? rewards = null, string? rewardItemId = null);
