using System.Globalization;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>
/// The requests between the player and friends. Each is a row that travels with the exchange of records; its receiver finds it as
/// <see cref="RequestStatus.Sent"/>.
/// </summary>
public sealed class RequestStateModel : SharedStateModel<RequestStateData>
{
    [Inject] public ServerTime serverTime = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public RequestReceivedSignal requestReceivedSignal = null!;
    [Inject] public ISocialNetworkService socialNetworkService = null!;
    [Inject] public RelationshipStateModel relationshipStateModel = null!;
    [Inject] public PlayerInfoService playerInfoService = null!;

    /// <summary>Those that wait for the player.</summary>
    public int NewRequestsCount => NewRequests().Count;

    public bool HasNewRequests => NewRequestsCount > 0;

    /// <summary>A copy.</summary>
    public RequestStateData? GetAppRequestData(string id) => Find(id);

    public string? GetSender(string id) => Find(id)?.sender;

    public string? GetReceiver(string id) => Find(id)?.receiver;

    /// <summary>The type's name.</summary>
    public string? GetType(string id) => Find(id)?.type.ToString();

    public RequestStatus GetStatus(string id) => Find(id)?.status ?? RequestStatus.Expired;

    public RequestType GetRequestType(string id) => Find(id)?.type ?? RequestType.failed;

    public string? GetCreateDate(string id) => Find(id)?.createDate;

    /// <summary>A request that doesn't exist has whatever status is asked for.</summary>
    public bool CheckRequestStatus(string id, RequestStatus status) => Find(id) is not { } request || request.status == status;

    public bool UpdateAppRequestStatus(string id, RequestStatus status)
    {
        if (Find(id) is not { } request) return false;
        request.status = status;
        Log.Info($"RequestStateModel - AppRequest status update sent to: {id}. New status: {status}");
        return Save(request);
    }

    /// <summary>Sends one request to each friend, and lets the social network tell those who have an account there.</summary>
    /// <param name="receiverIds">Friends, by their ids on the game server.</param>
    /// <param name="type">The same for all.</param>
    /// <returns>False when one of them can't be stored.</returns>
    public bool CreateAppRequest(IReadOnlyList<string> receiverIds, RequestType type)
    {
        var requests = new Dictionary<string, RequestStateData>();
        var recipients = new List<string>();
        foreach (var receiver in receiverIds)
        {
            var request = new RequestStateData
            {
                id = NewId(type, requests),
                sender = playerInfoService.PlayerId,
                receiver = receiver,
                requestNetworkId = socialNetworkService.UserId ?? "",
                type = type,
                status = RequestStatus.Sent,
                createDate = serverTime.GetAsServerString(),
            };
            Log.Info($"RequestStateModel - AppReques of type {type} is sent from: {request.sender} to: {receiver}");
            requests.Add(request.id, request);
            if (relationshipStateModel.GetFriendFBNetworkId(receiver) is { Length: > 0 } account) recipients.Add(account);
        }
        var areSaved = Save(requests.Values);
        Log.Info(recipients.Count.ToString(CultureInfo.InvariantCulture));
        if (areSaved && recipients.Count > 0) Notify(recipients, type);
        return areSaved;
    }

    public void MarkReceivedRequest(string id) => UpdateAppRequestStatus(id, RequestStatus.Received);

    public void ClaimReceivedRequest(string id) => UpdateAppRequestStatus(id, RequestStatus.Claimed);

    /// <summary>Looks at its age; one that is too old is marked so. A request that doesn't exist has expired.</summary>
    public bool HasRequestExpired(string id)
    {
        if (Find(id) is not { } request) return true;
        var limit = generalParameterConfigModel.GetInt("RequestExpirationTime", 0);
        if ((serverTime.GetLocalTime().ToUniversalTime() - StoredTime.Read(request.createDate)).TotalHours <= limit) return false;
        UpdateAppRequestStatus(id, RequestStatus.Expired);
        return true;
    }

    public bool IsPlayerID(string friendID)
    {
        Log.Info($"RequestStateModel - Comparing friendID: {friendID} to playerID: {playerInfoService.PlayerId}! ");
        return friendID == playerInfoService.PlayerId;
    }

    protected override void ValidateAfterSync()
    {
        Log.Info("RequestStateModel: Dispatched RequestReceivedSignal");
        if (NewRequests() is { Count: > 0 } received) requestReceivedSignal.Dispatch(received);
    }

    private List<RequestStateData> NewRequests()
    {
        var player = playerInfoService.PlayerId;
        return [.. GetAllSharedState().Where(request => request.receiver == player && request.status == RequestStatus.Sent)];
    }

    private RequestStateData? Find(string id)
    {
        var request = GetSharedStateItem(id);
        if (request is null) Log.Error($"RequestStateModel: RequestStateData for ID: {id} is does not exist!");
        return request;
    }

    /// <summary>The time, to the second, and a number that is still free. When it looks as if none were, a later second has some.</summary>
    private string NewId(RequestType type, Dictionary<string, RequestStateData> others)
    {
        for (var (time, tries) = (DateTime.Now, 0); ; tries++)
        {
            var id = string.Create(CultureInfo.InvariantCulture, $"{time.AddSeconds(tries / 100):yyyyMMdd_hhmmss}_{type}_{Chance.Next(100, 999)}");
            if (!others.ContainsKey(id) && GetSharedStateItem(id) is null) return id;
        }
    }

    private void Notify(List<string> recipients, RequestType type)
    {
        var (title, message) = type switch
        {
            RequestType.invite => (Text("InviteTitle", "Invite friends"), Text("InviteMessage", "Invite friends to play together!")),
            RequestType.gift => (Text("SendGiftTitle", "Send gift"), Text("SendGiftMessage", "Send gift to friends!")),
            RequestType.askFor => (Text("AskForHelpTitle", "Ask friends"), Text("AskForHelpMessage", "Ask your friends for lives!")),
            _ => ("", ""),
        };
        socialNetworkService.FacebookNotificationRequest(message, title, "", recipients);
        string Text(string parameter, string otherwise) => generalParameterConfigModel.GetString(parameter, otherwise);
    }
}
