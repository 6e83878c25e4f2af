/*
 * Builds analytics events for missions and level-ups, and keeps a preference flag per mission ID
 * so that a repeated start is not sent again.
 */
using System.Globalization;
using Engine;
using Lumora.App;

namespace Game.Jobs;

/// <summary>What the analytics hear of jobs and days.</summary>
public static class MissionReports
{
    /// <summary>Once for each mission, whatever happens.</summary>
    public static void SendMissionStart(TaskSystem job, int day)
    {
        var key = "start_mission_" + Text(job.missionID);
        if (Preferences.Has(key)) return;
        SendMission("missionStarted", job, day);
        // Set after sending: if the send throws, the flag stays unset and the next call tries
        // again.
        Preferences.Set(key, 1);
    }

    /// <summary>
    /// The type is the first list's task count, without the second list; day 1 gives userLevel 0.
    /// </summary>
    public static void SendMission(string name, TaskSystem job, int day) => LumoFlurry.LogEventDeltaDNA(name, new Dictionary<string, object>
    {
        ["missionID"] = job.missionID,
        ["missionName"] = "mission_" + Text(job.missionID),
        ["missionType"] = Text(job.TaskItemsList.Count),
        ["userLevel"] = day - 1,
    });

    /// <summary>
    /// With missionId 0, name and type become "NA" and taskCount is ignored.
    /// </summary>
    public static void SendLevelUp(int level, int missionId, int taskCount) => LumoFlurry.LogEventDeltaDNA("levelUp", new Dictionary<string, object>
    {
        ["skinName"] = "",
        ["levelUpName"] = "WeddingDay" + Text(level),
        ["userLevel"] = level - 1,
        ["missionID"] = missionId,
        ["missionName"] = missionId == 0 ? "NA" : "mission_" + Text(missionId),
        ["missionType"] = missionId == 0 ? "NA" : Text(taskCount),
    });

    /// <summary>
    /// Culture-independent, so a mission's preference key stays the same when the device's language
    /// changes.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
