using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The requests between the player and friends.</summary>
public sealed class RequestStateModel : SharedStateModel<RequestStateData>
{
    [Inject] public RequestReceivedSignal requestReceivedSignal = null!;

    public int NewRequestsCount => 0;

    public bool HasNewRequests => NewRequestsCount > 0;

    public RequestStateData? GetAppRequestData(string id) => null;

    public string? GetSender(string id) => null;

    public string? GetReceiver(string id) => null;

    public string? GetType(string id) => null;

    public RequestStatus GetStatus(string id) => RequestStatus.Expired;

    public RequestType GetRequestType(string id) => RequestType.failed;

    public string? GetCreateDate(string id) => null;

    public bool CheckRequestStatus(string id, RequestStatus status) => true;

    public bool UpdateAppRequestStatus(string id, RequestStatus status) => false;

    public bool CreateAppRequest(IReadOnlyList<string> receiverIds, RequestType type) => false;

    public void MarkReceivedRequest(string id) { }

    public void ClaimReceivedRequest(string id) { }

    public bool HasRequestExpired(string id) => false;

    public bool IsPlayerID(string friendID) => false;
}
