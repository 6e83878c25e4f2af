using Game.Jobs;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Tells whoever can't read how a wedding goes on: each picture is of something that is seen there, and leads nowhere else.</summary>
public static class WeddingSigns
{
    private const string Dance = "ico_couple_dance";

    private static readonly Dictionary<string, string> Games = new()
    {
        [nameof(LumoSceneID.WeddingFlower)] = "toss/bouquet",
        // The cake would lead to where cakes are made.
        [nameof(LumoSceneID.WeddingGuessing)] = "hand/scissors",
        [nameof(LumoSceneID.WeddingPhoto)] = "paper/camera",
    };

    /// <param name="scene">The game's.</param>
    public static string? OfGame(string scene) => Games.GetValueOrDefault(scene);

    /// <summary>Where a wedding goes on that was left or killed; none for one that begins with its ceremony.</summary>
    public static string? OfWayBack(WeddingSaveData wedding) => wedding switch
    {
        { danced: { game.Length: > 0, photographs.gamePhotographs.Count: 0 } danced } => OfGame(danced.game),
        { danced: not null } => WeddingChoices.Cards.Chosen(wedding.index_Card).WishPicture,
        { dancing: not null } => Dance,
        _ => null,
    };
}
