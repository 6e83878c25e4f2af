using Engine;

namespace Game.Jobs;

/// <summary>The player has another name.</summary>
public sealed class RoleNameUpdateSignal : Signal<string>;
