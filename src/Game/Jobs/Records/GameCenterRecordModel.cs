using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>Counts towards achievements. No game service exists on the desktop, so they are only kept.</summary>
public sealed class GameCenterRecordModel : StateModel<GameCenterRecordData>
{
    public int GetItemCount(string key) => _data.m_RoleBehaviorData.GetValueOrDefault(key);

    public void SetItemCount(string key, int count)
    {
        _data.m_RoleBehaviorData[key] = count;
        Save();
    }
}
