using Engine;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>Another category was chosen.</summary>
public sealed class GameDressupCategoryBtnClickSignal : Signal<GameDressupCategoryButton>;

/// <summary>Somebody else comes to the front.</summary>
public sealed class GameDressupOnRoleClickSignal : Signal<RoleGender>;

/// <summary>Both have reached their places.</summary>
public sealed class GameDressupWalkEndSignal : Signal<PpState>;

/// <summary>Asks for the view that suits a category.</summary>
public sealed class GameDressupZoomCameraSignal : Signal<string>;
