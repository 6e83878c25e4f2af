using Engine;

namespace Zelvora.Contexts;

/// <summary>True while something outside the game, such as an advert, wants it silent.</summary>
public sealed class PauseGameMusicSignal : Signal<bool>;
