using Lumora.App;
using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameRecordData : IStateData
{
    public LumoSceneID curSceneId;
    public Dictionary<string, int> intKeyValueDic = [];

    public string GetStateName() => "GameRecordState";
}
