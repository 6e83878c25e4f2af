/*
 * Asks the server for friends' scores on a level and stores what comes back.
 * RefreshRelationsScores lets IsDue decide whether a request is worthwhile, and the response
 * handler notes the time, checks each row and saves it as shared state. Signals then tell of the
 * changed table and of the ids saved. The connection handler comes from the other half of the
 * class, whose Init must have run before a request is sent.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Friends and their scores. The friends themselves come with the next exchange of records.</summary>
public sealed partial class SocialSync
{
    [Inject] public RelationshipScoreStateModel relationshipScoreStateModel = null!;
    [Inject] public GeneralParameterConfigModel generalParameters = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;
    [Inject] public RelationshipsScoresUpdateSignal relationshipsScoresUpdateSignal = null!;

    public void RefreshRelationships() =>
        routineFactory.StartRoutine(() => _connectionHandler.SendRequest(RequestType.RefreshRelationships, static (_, _) => { }));

    public void RefreshRelationsScores(string levelConfigId)
    {
        if (!long.TryParse(levelConfigId, CultureInfo.InvariantCulture, out _))
            Tell($"cannot get score for a non-numeric level config id. levelConfigId={levelConfigId}", CoreLogger.LogError);
        // Worked out before the setting is looked at, so its log lines appear even when the
        // cooldown is disabled and the result goes unused.
        var isDue = IsDue(levelConfigId);
        if (!SdkSettingsData.Instance.SocialScoreRefreshCoolDownEnabled) Tell("Cooldown is disabled");
        else if (!isDue)
        {
            // The stored time stays untouched, so skipped calls don't prolong the wait.
            Tell("Skipping scores refresh...");
            return;
        }
        Tell("Attempting to refresh friends scores");
        // The lambda keeps the level, so that the answer is timed under the level it was asked
        // for.
        routineFactory.StartRoutine(() => _connectionHandler.SendRequest(RequestType.GetRelationshipsScores,
            (result, response) => HandleGetRelationshipsScoresResponse(result, response, levelConfigId), levelConfigId));
    }

    /// <summary>Once an hour for each level, unless the game says otherwise; a level without scores at any time.</summary>
    private bool IsDue(string level)
    {
        var hasNone = relationshipScoreStateModel.GetScores(level) is null;
        if (hasNone) Tell("No scores found for level");
        // A missing or unreadable time counts as 0, which lies so far back that the request is
        // due.
        var last = long.TryParse(Preferences.GetString(TimeKey(level)), CultureInfo.InvariantCulture, out var stored) ? stored : 0;
        // File times and ticks both count steps of 100 nanoseconds, so hours times TicksPerHour
        // can be added to a stored time. The default of 1 gives 36,000,000,000, and 0.5 gives half
        // of that.
        var interval = (double)generalParameters.GetFloat("RelationsScoreRequestInterval", 1) * TimeSpan.TicksPerHour;
        var now = DateTime.UtcNow.ToFileTimeUtc();
        // A time that lies ahead comes from a clock that was wrong.
        var isOver = now > last + interval || now < last;
        if (isOver) Tell("Relations score request interval time passed");
        return hasNone || isOver;
    }

    /// <summary>
    /// The wait is counted from the answer, not from the request.
    /// </summary>
    private void HandleGetRelationshipsScoresResponse(RequestResult result, string response, string level)
    {
        // A failed request counts, too: a server in trouble isn't asked again and again.
        Preferences.Set(TimeKey(level), DateTime.UtcNow.ToFileTimeUtc().ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
        if (result != RequestResult.Ok)
        {
            CoreLogger.LogInfo(Tag, "error getting relationships scores");
            return;
        }
        CoreLogger.LogInfo(Tag, $"HandleGetRelationshipsScoresResponse (result={result})\nresponse={response.SSubstring(200)}");
        // Anything but a JSON array ends here, with the stored scores unchanged.
        if (ConnectionHandler.ReadNode<JsonArray>(response) is not { } rows)
        {
            CoreLogger.LogWarning(Tag, "relationships scores response bad format A");
            return;
        }
        var table = relationshipScoreStateModel.GetTableName();
        // A set, so an id that comes in two rows is reported once.
        var saved = new HashSet<string>();
        foreach (var row in rows.OfType<JsonObject>())
        {
            // Rows without an id are passed over, as there is no key to save them under; the rest
            // still count.
            if (row["id"]?.ToString() is not { Length: > 0 } id) continue;
            // It may have come as a number.
            row["id"] = id;
            // Serialized after the id was rewritten, so {"id":42} is stored with "42" as text,
            // matching the key.
            var data = row.ToJsonString(JsonMapper.Options);
            // What can't be read must not replace scores that can.
            if (row["scores"] is null || ConnectionHandler.Read<RelationshipScoreStateData>(data) is null) continue;
            CoreLogger.LogInfo(Tag, $"Saving sharedItem: table={table} id={id} data={data.SSubstring(200)}");
            if (gameDB.SaveSharedState(table, id, data)) saved.Add(id);
        }
        // When no row was saved, nothing has changed and neither signal is sent.
        if (saved.Count == 0) return;
        // The table goes out before the ids; the other way round, listeners could look for scores
        // that the model hasn't taken up yet.
        syncSharedStateSignal.Dispatch([table]);
        relationshipsScoresUpdateSignal.Dispatch(saved);
    }

    /// <summary>
    /// One key for each level, "rslt_12" for level "12"; with another prefix the stored times would
    /// no longer be found.
    /// </summary>
    private static string TimeKey(string level) => $"rslt_{level}";

    private static void Tell(string message, Action<string, string>? log = null) =>
        (log ?? CoreLogger.LogInfo)(Tag, $"SocialSync.RefreshRelationsScores - {message}");
}
