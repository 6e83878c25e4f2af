using Lumora.App;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>Small facts about play, by key; each change is stored at once.</summary>
public sealed class GameRecordStateModel : StateModel<GameRecordData>
{
    public LumoSceneID CurSceneId
    {
        get => _data.curSceneId;
        set
        {
            _data.curSceneId = value;
            Save();
        }
    }

    public bool HasKey(string key) => _data.intKeyValueDic.ContainsKey(key);

    public int GetInt(string key, int missing = 0) => _data.intKeyValueDic.GetValueOrDefault(key, missing);

    public void SetData(string key, int value)
    {
        _data.intKeyValueDic[key] = value;
        Save();
    }
}
