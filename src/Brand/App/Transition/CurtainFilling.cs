using Engine;

namespace Lumora.App;

/// <summary>What the closed curtain shows besides the game's name.</summary>
/// <param name="Sticker">Where the way leads; none for no place in particular.</param>
/// <param name="Riders">Portraits that ride on the bar.</param>
public sealed record CurtainFilling(Sprite? Sticker, IReadOnlyList<Sprite> Riders)
{
    static CurtainFilling() => Host.OnReset(static () => Of = null);

    /// <summary>The game tells what fits the way to a scene. Without it the curtain shows the name alone.</summary>
    public static Func<LumoSceneID, CurtainFilling>? Of { get; set; }
}
