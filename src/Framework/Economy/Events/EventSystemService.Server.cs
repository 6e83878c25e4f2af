/*
 * Asks the game server to enter the player in an event and for the event's leaderboards, and hands
 * each answer back as a promise. The requests share Ask, which starts the connection's routine,
 * logs the answer and then calls one of two callbacks. A registration also goes through local
 * storage: the row is saved, a signal names its table, and the promise resolves with what the
 * event model then holds. Leaderboards are only passed on, not stored.
 */
using System.Globalization;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed partial class EventSystemService
{
    private const int LongestLoggedRow = 200;

    [Inject] public ConnectionHandler connectionHandler = null!;
    [Inject] public IRoutineRunner routineRunner = null!;
    [Inject] public ModelSyncService modelSyncService = null!;
    [Inject] public IGameDB gameDB = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;
    [Inject] public PlayerInfoService playerInfoService = null!;

    /// <summary>The server gives the player a place among others. Resolved with the player's part in the event.</summary>
    public Promise<EventStateData> RegisterToEvent(string eventID)
    {
        var promise = new Promise<EventStateData>();
        Ask(Persistence.RequestType.EventSystemRegistration, "HandleRegisterToEventResponse", eventID, response =>
        {
            // The id is the key for both the save and the lookup below, so an answer with a null
            // or empty id is refused like one that can't be read.
            if (ConnectionHandler.Read<EventStateData>(response) is not { id: { Length: > 0 } id } row)
            {
                promise.Reject(ConnectionHandler.UnreadableAnswer);
                return;
            }
            var table = row.GetTableName();
            var data = ConnectionHandler.WithoutSecrets(response).SSubstring(LongestLoggedRow);
            Log.Info($"{Tag}: Saving sharedItem: table={table} id={id} data={data}");
            gameDB.SaveSharedState(table, id, response);
            syncSharedStateSignal.Dispatch([table]);
            // The caller gets the model's row, not the parsed one, so the lookup has to follow the
            // save and the signal. If the model doesn't find it, the promise is rejected although
            // the server has accepted the registration.
            if (eventStateModel.GetEvent(id) is { } stored)
            {
                promise.Resolve(stored);
                return;
            }
            Log.Error("HandleRegisterToEventResponse : Could not load new registered event");
            promise.Reject("Could not load event");
        }, promise.Reject);
        return promise;
    }

    /// <summary>For games whose server chooses the event; this one must be told which.</summary>
    public Promise<EventStateData> RegisterToEvent() => Promise<EventStateData>.Rejected("No event was named.");

    /// <summary>Never rejected: after a failure the board is empty.</summary>
    public Promise<EventLeaderboardData> GetTopLeaderboard(string eventID)
    {
        var promise = new Promise<EventLeaderboardData>();
        // A failure here resolves to an empty board and, unlike the other requests, doesn't reach
        // modelSyncService.
        Ask(Persistence.RequestType.GetTopLeaderboardRequest, "HandleGetTopLeaderboardResponse", eventID, response =>
        {
            var board = WithoutGaps(ConnectionHandler.Read<BoardAnswer>(response)?.topLeaderboard);
            // The numeric id is compared as culture-independent text. With rows for players 7 and
            // 12 and a PlayerId of "12", the second row's own rank field is used, not its
            // position; without a match the rank is -1.
            var own = board.Find(row => row.playerId.ToString(CultureInfo.InvariantCulture) == playerInfoService.PlayerId);
            promise.Resolve(new EventLeaderboardData { leaderboardData = board, rank = own?.rank ?? -1 });
        }, _ => promise.Resolve(new()), isHoldingExchange: false);
        return promise;
    }

    /// <summary>The player's place, and who is just above and below.</summary>
    public Promise<EventLeaderboardData> GetRankAndNeighbours(string eventID)
    {
        var promise = new Promise<EventLeaderboardData>();
        Ask(Persistence.RequestType.GetRankAndNeighboursRequest, "HandleGetRankAndNeighboursResponse", eventID, response =>
        {
            // An empty list of neighbours is accepted, a missing one is rejected. The rank comes
            // from the answer itself and stays -1 unless the answer sets it.
            if (ConnectionHandler.Read<BoardAnswer>(response) is { neighborsLeaderboard: { } board } answer)
                promise.Resolve(new EventLeaderboardData { leaderboardData = WithoutGaps(board), rank = answer.rank });
            else promise.Reject(ConnectionHandler.UnreadableAnswer);
        }, promise.Reject);
        return promise;
    }

    /// <param name="type">What is asked.</param>
    /// <param name="name">For the log.</param>
    /// <param name="eventID">About which event.</param>
    /// <param name="take">Gets the text of a good answer.</param>
    /// <param name="fail">Gets that of any other.</param>
    /// <param name="isHoldingExchange">A failure also stops the exchange of records until the connection is back.</param>
    private void Ask(Persistence.RequestType type, string name, string eventID, Action<string> take, Action<string> fail,
        bool isHoldingExchange = true) =>
        routineRunner.StartRoutine(connectionHandler.SendRequest(type, (result, response) =>
        {
            Log.Info($"{Tag}: {name} (result={result})\nresponse={ConnectionHandler.WithoutSecrets(response)}");
            if (result == RequestResult.Ok)
            {
                take(response);
                return;
            }
            // The sync service hears of the failure before the caller does, so whatever the caller
            // does on rejection comes after that handling.
            if (isHoldingExchange && ConnectionHandler.IsAllowed) modelSyncService.HandleErrorResponse(result, response);
            fail(response);
        }, eventID));

    /// <summary>
    /// A missing board becomes an empty list and null rows are dropped, the order kept: a, null, b
    /// gives a, b.
    /// </summary>
    private static List<LeaderboardPlayerData> WithoutGaps(List<LeaderboardPlayerData?>? board) => [.. (board ?? []).OfType<LeaderboardPlayerData>()];

    private sealed class BoardAnswer
    {
        public List<LeaderboardPlayerData?>? topLeaderboard { get; set; }

        public List<LeaderboardPlayerData?>? neighborsLeaderboard { get; set; }

        public int rank { get; set; } = -1;
    }
}
