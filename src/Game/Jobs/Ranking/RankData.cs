using System.Globalization;
using Lumora.App;

namespace Game.Jobs;

/// <summary>The computer planners, the best first.</summary>
public sealed class RankData
{
    public List<GLDLeaderboardRoleRankData> items = [];

    /// <summary>When the game was last closed properly, as <see cref="QVTool.RecordCurTime"/> tells it; empty before.</summary>
    public string LastLeaveTime = "";

    /// <summary>The same moment in universal time; none before, or when nobody can read it. Earlier versions stored a date.</summary>
    public DateTime? GetLeaveTime()
    {
        if (uint.TryParse(LastLeaveTime, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)) return DateTime.UnixEpoch.AddSeconds(seconds);
        const DateTimeStyles universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(LastLeaveTime, CultureInfo.InvariantCulture, universal, out var date) ? date : null;
    }
}
