/*
 * Tries out the running event: taking part, scoring and reading its leaderboard. Fill lays out the
 * buttons, each of which asks EventSystemService about the event that Running picks. Two of them
 * work through promises, so their answer comes when the service has replied, and State is read
 * again with it.
 */
using Zelvora.Economy;
using Zelvora.Platform;

namespace Viewer;

/// <summary>The running event. Without a server nobody can take part.</summary>
internal sealed class EventCorner : EconomyCorner
{
    public override string Title => "Events";

    protected override string State
    {
        get
        {
            var events = Get<EventSystemService>();
            // The pattern wants a list of exactly one event; the one for the player's own row does
            // the same.
            if (events.GetAvailableEvents() is not [var running]) return "no event runs";
            var left = events.TimeUntilEventEndsFormatted(running.id, "{0} days left", "{0}:{1:00}:{2:00} left");
            var own = events.GetCurrentEvents() is [var row] ? $"you have {row.score} points" : "you don't take part yet";
            return $"{running.name}: {running.description}\n{left}\n{own}";
        }
    }

    /// <summary>
    /// Empty when no event is available, so the services get an empty id and not null.
    /// </summary>
    private static string Running => Get<EventSystemService>().GetAvailableEvents().FirstOrDefault()?.id ?? "";

    protected override void Fill()
    {
        Offer("Take part as Ana", static () =>
        {
            Get<SocialStateModel>().SetPlayerName("Ana");
            return Get<EventSystemService>().RegisterToEvent(Running);
        }, static row => $"you play in group {row.bucket}");
        Offer("Win 10 more points", static () =>
        {
            // The service is given the new total, not the gain: a score of 30 is sent as 40.
            Get<EventSystemService>().UpdateEventScore(Running, Get<EventStateModel>().GetEventScore(Running) + 10);
            return Get<EventSystemService>().HaveCurrentEvents() ? "saved" : "refused: take part first";
        });
        Offer("See the best", static () => Get<EventSystemService>().GetTopLeaderboard(Running), Tell);
        Offer("See who is near", static () => Get<EventSystemService>().GetRankAndNeighbours(Running), Tell);
    }

    /// <summary>
    /// A negative rank means that the player has no place on this board, so that part is left out.
    /// </summary>
    private static string Tell(EventLeaderboardData board) => board.leaderboardData.Count == 0 ? "the board is empty"
        : string.Join(", ", board.leaderboardData.Select(static row => $"{row.rank}. {row.playerName} {row.score}"))
            + (board.rank < 0 ? "" : $"; your place: {board.rank}");
}
