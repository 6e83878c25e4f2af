namespace Game.Jobs;

/// <summary>Chooses the game after a dance: never the same twice in a row, and each in its turn.</summary>
public sealed class WeddingGameRandom
{
    private static readonly string[] Scenes = ["WeddingFlower", "WeddingGuessing", "WeddingPhoto"];

    private readonly Queue<string> _next = new();
    private string _last = "";

    public string GetSceneName()
    {
        if (_next.Count == 0)
            foreach (var scene in Pick.Some([.. Scenes.Where(s => s != _last)], Scenes.Length)) _next.Enqueue(scene);
        return _last = _next.Dequeue();
    }
}
