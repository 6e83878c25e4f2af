namespace Zelvora.Economy;

/// <summary>How a game calls itself.</summary>
public sealed class GameIdentity
{
    public string title = "";
}

public sealed class GameProperties
{
    public string leaderboardId = "";
}
