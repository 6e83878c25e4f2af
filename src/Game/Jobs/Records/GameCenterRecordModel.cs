using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>What counts towards achievements, and which of them are earned. Every change is stored.</summary>
public sealed class GameCenterRecordModel : StateModel<GameCenterRecordData>
{
    public int GetItemCount(string key) => _data.m_RoleBehaviorData.GetValueOrDefault(key);

    /// <summary>How far the player has come with that key, whichever way it is counted.</summary>
    public int GetReached(string key) => Math.Max(
        Math.Max(GetItemCount(key), _data.m_HistoryData.GetValueOrDefault(key)?.Count ?? 0),
        _data.m_CountData.GetValueOrDefault(key) is { Count: > 0 } reported ? reported.Max() : 0);

    /// <summary>Counts one more and answers the new count.</summary>
    public int AddRoleBehavior(string key)
    {
        var count = _data.m_RoleBehaviorData[key] = GetItemCount(key) + 1;
        Save();
        return count;
    }

    public void AddHistory(string key, string item, Action<GameHistroyData> done) => AddHistory(key, [item], done);

    /// <param name="done">Called once when something was new.</param>
    public void AddHistory(string key, IReadOnlyList<string> items, Action<GameHistroyData> done)
    {
        var known = _data.m_HistoryData.GetValueOrDefault(key) ?? [];
        var fresh = items.Except(known).ToList();
        if (fresh.Count == 0) return;
        known.AddRange(fresh);
        _data.m_HistoryData[key] = known;
        Save();
        done(new GameHistroyData(key, known.Count - fresh.Count, known.Count));
    }

    /// <param name="done">Called with the achievement's name the first time only.</param>
    public void AddCountData(string key, int threshold, string achievement, Action<string> done)
    {
        var reported = _data.m_CountData.GetValueOrDefault(key) ?? [];
        if (reported.Contains(threshold)) return;
        reported.Add(threshold);
        _data.m_CountData[key] = reported;
        Save();
        done(achievement);
    }

    public void SaveState() => Save();
}
