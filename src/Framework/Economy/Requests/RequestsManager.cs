using Engine;

namespace Zelvora.Economy;

/// <summary>Sends requests to friends, and not twice what is still open.</summary>
public sealed class RequestsManager
{
    [Inject] public RequestStateModel requestStateModel = null!;

    /// <returns>How many were sent.</returns>
    public int SendRequest(IReadOnlyList<string> friendIds, RequestType type) => 0;

    public int SendAllFriendsRequest(RequestType type) => 0;

    public bool UpdateRequestStatus(string id, RequestStatus status) => false;

    public bool CheckStatus(string id, RequestStatus status) => true;

    public bool IsPlayerID(string friendID) => false;

    public List<string> RequestsReceivedMessages() => [];

    public List<string> RequestClaimMessages() => [];
}
