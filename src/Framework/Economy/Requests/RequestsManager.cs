/*
 * Stands between the views and the stored requests: it drops the friends who needn't be asked
 * again, passes the rest to RequestStateModel for storing and sending, and answers questions about
 * what is stored. IsOpen decides what blocks a new request; SendRequest and HasOpenRequest share
 * it, so a button's look and the actual sending follow the same rule.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>Sends requests to friends, and not twice what is still open.</summary>
public sealed class RequestsManager
{
    [Inject] public RequestStateModel requestStateModel = null!;
    [Inject] public IGameDB gameDB = null!;
    [Inject] public PlayerInfoService playerInfoService = null!;
    [Inject] public RelationshipStateModel relationshipStateModel = null!;

    /// <returns>How many were sent.</returns>
    public int SendRequest(IReadOnlyList<string> friendIds, RequestType type)
    {
        var requests = gameDB.LoadSharedState<RequestStateData>();
        // Distinct matters because the stored requests are read before any new one exists, so they
        // can't reveal a repeated id. Ids a, a, b with b still open leave just a, and the result
        // is 1.
        List<string> receivers = [.. friendIds.Distinct().Where(friend => !requests.Any(request => IsOpen(request, friend, type)))];
        // A failed save gives 0, the same as when nobody is left to ask.
        return receivers.Count > 0 && requestStateModel.CreateAppRequest(receivers, type) ? receivers.Count : 0;
    }

    public int SendAllFriendsRequest(RequestType type) =>
        SendRequest([.. relationshipStateModel.GetAllSharedState().Select(static friend => friend.id)], type);

    /// <summary>The friend has a request of this type from the player and hasn't used it yet.</summary>
    public bool HasOpenRequest(string friendId, RequestType type) =>
        requestStateModel.GetAllSharedState().Any(request => IsOpen(request, friendId, type));

    public bool UpdateRequestStatus(string id, RequestStatus status) => requestStateModel.UpdateAppRequestStatus(id, status);

    public bool CheckStatus(string id, RequestStatus status) => requestStateModel.CheckRequestStatus(id, status);

    public bool IsPlayerID(string friendID)
    {
        var isPlayer = requestStateModel.IsPlayerID(friendID);
        Log.Info(isPlayer ? "RequestManagerServiceView: This is player id." : "RequestManagerServiceView: This is NOT player id.");
        return isPlayer;
    }

    /// <summary>Who asks for help.</summary>
    public List<string> RequestsReceivedMessages() => SendersOf(RequestType.askFor);

    /// <summary>Whose gifts wait to be taken.</summary>
    public List<string> RequestClaimMessages() => SendersOf(RequestType.gift);

    private List<string> SendersOf(RequestType type) => [.. requestStateModel.GetAllSharedState()
        .Where(request => request.status == RequestStatus.Received && request.type == type)
        .Select(static request => request.sender)];

    /// <summary>
    /// Goes by the stored status, not by age: an old request blocks a new one until something marks
    /// it Expired or Claimed. Requests of another type, or from the friend to the player, don't
    /// block.
    /// </summary>
    private bool IsOpen(RequestStateData request, string friendId, RequestType type) => request.sender == playerInfoService.PlayerId
        && request.type == type && request.receiver == friendId && request.status is RequestStatus.Sent or RequestStatus.Received;
}
