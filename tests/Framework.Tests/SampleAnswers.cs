namespace Zelvora.Tests;

/// <summary>What a game server with one friendly team says. The tests use it, and the viewer where somebody tries teams and events by hand.</summary>
internal static class SampleAnswers
{
    private const string Member = """{"teamInfo": {"id": "t 7", "name": "Roses", "countryId": "FR"}, "id": 5, "score": 3, "playerName": "Ana"}""";

    /// <param name="asked">"METHOD /path".</param>
    /// <returns>None for a request that fails.</returns>
    public static string? Answer(string asked) => asked.Split('/') switch
    {
        ["POST ", "players", "login"] => """{"playerId": 5, "token": "sample"}""",
        ["GET ", "players", _] or ["POST ", "players", _] or ["GET ", "version"] => "{}",
        [_, "players", var id, "socialstate"] => $$"""{"playerId": "{{id}}"}""",
        ["GET ", "players", _, "realtionshipsScore", var level] =>
            $$"""[{"id": "{{level}}", "scores": [{"playerId": "7", "score": 90}, {"playerId": "8", "score": 40}]}]""",
        ["GET ", "country"] => """{"country": "BA"}""",
        ["GET ", "teams"] or ["GET ", "teams", "leaderboard"] =>
            """
            [{"id": "t 7", "score": 9, "teamInfo": {"id": "t 7", "name": "Roses"}, "properties": [{"id": "silver", "value": "3"}, {"id": "gold", "value": "x"}]}]
            """,
        ["POST ", "teams", _, "players"] => Member,
        ["POST ", "teams", "t%207", "score"] => """{"score": 350}""",
        ["GET ", "teams", "t%207", "leaderboard"] => $"[{Member}]",
        ["GET ", "teams", "t%207", "top"] => """{"topPlayers": ["5"], "topTeams": ["t 7"]}""",
        ["GET ", "teams", "t%207"] => """{"id": "t 7", "score": 360}""",
        ["GET ", "teams", "t9"] => """{"id": "t9", "score": 999}""",
        ["POST ", "events", var id, "players", _] => $$"""{"id": "{{id}}", "score": 20, "bucket": 4, "playerName": "Ana"}""",
        ["GET ", "events", _, "bucket", "4", "leaderboard", "top"] =>
            """
            {"topLeaderboard": [
              {"playerId": 7, "rank": 1, "score": 90, "playerName": "Bo"},
              {"playerId": 5, "rank": 2, "score": 50, "playerName": "Ana"}
            ]}
            """,
        ["GET ", "events", _, "bucket", "4", "leaderboard", "neighbors"] =>
            """{"rank": 2, "neighborsLeaderboard": [{"playerId": 7, "rank": 1, "score": 90, "playerName": "Bo"}]}""",
        _ => null,
    };
}
