using Engine;

namespace Game.Hub;

/// <summary>The stored rank has changed.</summary>
public sealed class RankUIUpdateSignal : Signal;
