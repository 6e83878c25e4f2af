using Lumora.Content;

namespace Game.Jobs;

/// <summary>Chooses the game after a dance: never the same twice in a row, and each in its turn.</summary>
public sealed class WeddingGameRandom
{
    private static readonly string[] Scenes = ["WeddingFlower", "WeddingGuessing", "WeddingPhoto"];

    private readonly LumoRandomIdGenerator _ids = new(Scenes.Length);

    public string GetSceneName() => Scenes[_ids.RandomId()];
}
