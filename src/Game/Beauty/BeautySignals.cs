using Engine;

namespace Game.Beauty;

/// <summary>
/// Something was put on or taken off; it is stored already. <see cref="GameDressupItemButton.IsSelect"/> still tells how it was before for
/// those who listened before the list was made.
/// </summary>
public sealed class GameDressupItemBtnClickSignal : Signal<GameDressupItemButton>;
