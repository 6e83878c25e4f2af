using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What a draw has paid; neither when nothing was drawn.</summary>
public sealed record RewardData(IReadOnlyList<GameElementData>? rewards = null, string? rewardItemId = null);
