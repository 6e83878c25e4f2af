/*
 * Checks the requests that players send each other: who gets one, when it stops being open, and
 * how those from the server are announced and expire. RequestsManager decides whether to send, and
 * RequestStateModel holds the result with its status. Each test begins with a started game, in
 * which the player's own id is "0".
 */
using Zelvora.Economy;
using Zelvora.Persistence;
using RequestType = Zelvora.Economy.RequestType;

namespace Zelvora.Tests;

public sealed class RequestTests : ServedTests
{
    public RequestTests()
    {
        // Start only begins the start; the host has to run until Started before a test can use the
        // models.
        Start("Off");
        Assert.True(_host.Until(() => Started, 1));
    }

    /// <summary>
    /// Read anew at each use, so it shows requests added in the meantime.
    /// </summary>
    private static IEnumerable<RequestStateData> All => Get<RequestStateModel>().GetAllSharedState();

    [Fact]
    public void A_friend_gets_no_second_request_while_the_first_is_open()
    {
        var manager = Get<RequestsManager>();
        // Without friends nothing is sent to all, but an id given directly is accepted.
        Assert.Equal((0, 1), (manager.SendAllFriendsRequest(RequestType.gift), manager.SendRequest(["8"], RequestType.gift)));
        // Of three ids only "9" gets a gift, and only once: "8" has an open one and the second "9"
        // is a repeat. Another type to "8" is separate and goes out.
        Assert.Equal((1, 1), (manager.SendRequest(["8", "9", "9"], RequestType.gift), manager.SendRequest(["8"], RequestType.askFor)));
        var first = All.Single(static request => request is { receiver: "8", type: RequestType.gift });
        Assert.Equal(("0", RequestStatus.Sent), (first.sender, first.status));
        Get<RequestStateModel>().MarkReceivedRequest(first.id);
        // A received request is still open; only claiming it makes room for the next.
        Assert.Equal(0, manager.SendRequest(["8"], RequestType.gift));
        Get<RequestStateModel>().ClaimReceivedRequest(first.id);
        Assert.False(manager.HasOpenRequest("8", RequestType.gift));
        Assert.Equal(1, manager.SendRequest(["8"], RequestType.gift));
    }

    [Fact]
    public void A_thousand_friends_get_a_request_each()
    {
        Get<RequestsManager>().SendRequest([.. Enumerable.Range(1, 1000).Select(static id => $"{id}")], RequestType.invite);
        // Distinct receivers are counted, so a request lost among the thousand would show.
        Assert.Equal(1000, All.Select(static request => request.receiver).Distinct().Count());
    }

    [Fact]
    public void What_the_server_brings_for_the_player_is_told_and_gets_old()
    {
        var received = new List<string>();
        Get<RequestReceivedSignal>().AddListener(requests => received.AddRange(requests.Select(static request => request.sender)));
        // A fixed server time makes the ages exact: "new" is one second old and "just now" zero.
        Get<ServerTime>().Set("2026-05-10T12:00:00Z");
        var store = Get<IGameDB>();
        store.SyncSharedState(new RequestStateData { id = "new", sender = "7", receiver = "0", createDate = "2026-05-10T11:59:59Z" });
        store.SyncSharedState(new RequestStateData { id = "just now", sender = "8", receiver = "0", createDate = "2026-05-10T12:00:00Z" });
        // Sent by the player and not to them, so it is not announced.
        store.SyncSharedState(new RequestStateData { id = "other", sender = "0", receiver = "7", createDate = "05/10/2026 12:00:00" });
        var requests = Get<RequestStateModel>();
        Get<SyncSharedStateSignal>().Dispatch(["request_state"]);
        Assert.Equal(["7", "8"], received);
        // No limit is configured here, so each second is too long.
        Assert.Equal([true, false, true], ((string[])["new", "just now", "gone"]).Select(requests.HasRequestExpired));
        // Two requests came for the player; with "new" expired, one is left to count.
        Assert.Equal((RequestStatus.Expired, 1), (requests.GetStatus("new"), requests.NewRequestsCount));
        // An unknown id causes no exception: it reads as expired, failed and without a sender.
        Assert.Equal((RequestStatus.Expired, RequestType.failed, null), (requests.GetStatus("gone"), requests.GetRequestType("gone"), requests.GetSender("gone")));
        Assert.True(requests.CheckRequestStatus("gone", RequestStatus.Sent));
    }
}
