namespace Zelvora.Contexts;

/// <summary>Whether play has begun, and in which scene.</summary>
public sealed class GameStateModel
{
    public bool GameStarted { get; private set; }

    public string CurrentSceneName { get; private set; } = "";

    public void StartGame() => GameStarted = true;

    public void StartScene(string sceneName) => CurrentSceneName = sceneName;
}
