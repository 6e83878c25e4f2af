using Engine;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The player would wait for this reward.</summary>
public sealed class RequestRewardedAdsSignal : Signal<GameElementData>;

/// <summary>The answer to <see cref="RequestRewardedAdsSignal"/>: whether the player has stayed to the end, and for what.</summary>
public sealed class RewardedAdResultSignal : Signal<bool, GameElementData>;

/// <summary>There is something to wait for, or there isn't any more.</summary>
public sealed class RewardedAdReadySignal : Signal<bool>;

public sealed class RewardedAdWillShowSignal : Signal;

/// <summary>Carries whether the player has stayed to the end.</summary>
public sealed class RewardedAdClosedSignal : Signal<bool>;
