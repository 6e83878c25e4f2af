using Engine;

namespace Game.Hub;

/// <summary>The player has another name.</summary>
public sealed class RoleNameUpdateSignal : Signal<string>;
