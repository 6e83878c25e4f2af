using Engine;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>Make-up was picked; it is stored already. Bouquets are picked in the same way.</summary>
public sealed class GameMakeupItemClickSignal : Signal<MakeupRoleItemData>;

/// <summary>For whoever wants to know which category shows.</summary>
public sealed class GameMakeupCategoryClickSignal : Signal<MakeupCategoryButton>;

/// <summary>For whoever waits for the camera.</summary>
public sealed class GameMakeupCameraMoveEndSignal : Signal<RoleGender>;
