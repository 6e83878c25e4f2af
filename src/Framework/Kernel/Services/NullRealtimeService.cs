namespace Zelvora.Kernel;

/// <summary>Everybody plays alone, and decides alone.</summary>
public sealed class NullRealtimeService : ComponentService, IRealtimeMultiplayerService
{
    public bool IsMaster => true;

    public void Init() { }

    public void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers) { }

    public void StartQuickMatch(int minPlayers, int maxPlayers) { }

    public string SendRawMessageToAllPeers(byte[] bytes, bool reliably) => "";

    public void DisconnectFromMatch() { }
}
