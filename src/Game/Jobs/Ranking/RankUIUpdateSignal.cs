using Engine;

namespace Game.Jobs;

/// <summary>The stored rank has changed.</summary>
public sealed class RankUIUpdateSignal : Signal;
