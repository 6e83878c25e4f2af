namespace Zelvora.Kernel;

/// <summary>Matches between players who play at the same time.</summary>
public interface IRealtimeMultiplayerService
{
    void Init();

    void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers);

    void StartQuickMatch(int minPlayers, int maxPlayers);

    string SendRawMessageToAllPeers(byte[] bytes, bool reliably);

    void DisconnectFromMatch();

    /// <summary>One of the players decides for all.</summary>
    bool IsMaster { get; }
}
