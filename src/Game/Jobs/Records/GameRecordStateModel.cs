using Lumora.App;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>What happened in this player's game, and small facts by key; each change is stored at once.</summary>
public sealed partial class GameRecordStateModel : StateModel<GameRecordData>
{
    /// <summary>Of the guide that runs; not stored.</summary>
    public string? RecordFTUEButtonName { get; set; }

    public LumoSceneID RecordFtueSceneID { get; set; }

    public bool AppIsNewInstalled => false;

    /// <summary>Stored with the next save.</summary>
    public bool NeedPlayBattle4FTUE { get => _data.m_needPlayBattle4FTUE; set => _data.m_needPlayBattle4FTUE = value; }

    public int MissionID
    {
        get => _data.m_missionID;
        set
        {
            TaskDebug.Log($"Mission  : \t {value}");
            Set(out _data.m_missionID, value);
        }
    }

    /// <summary>The old number stays known as <see cref="LastCharacterFans"/>.</summary>
    public int CharacterFans
    {
        get => _data.characterFans;
        set
        {
            LastCharacterFans = _data.characterFans;
            Set(out _data.characterFans, value);
        }
    }

    /// <summary>At most <see cref="maxStar"/>.</summary>
    public int currentStar { get => _data.currentStar; set => Set(out _data.currentStar, Math.Clamp(value, 0, Math.Max(0, maxStar))); }

    public int maxStar
    {
        get => _data.maxStar;
        set
        {
            _data.maxStar = value;
            currentStar = Math.Min(currentStar, value);
        }
    }

    /// <summary>In the player's language.</summary>
    public string CountryName => LumoLocalization.Get(_data.contryCode);

    /// <summary>The role's own name when nobody gave another.</summary>
    public string GetRoleNameByRoleID(GameRoleID roleID) => _data.roleNameDic.GetValueOrDefault(roleID.ToString(), roleID.ToString());

    public string GetFinishedPhotoGestureTips() => _data.finishedPhotoGestureTips;

    public void SetFinishedPhotoGestureTips(string pGestureTip) =>
        Set(out _data.finishedPhotoGestureTips, $"{_data.finishedPhotoGestureTips};{pGestureTip}");

    /// <summary>The player has not entered the scene yet.</summary>
    public bool firstEnterScene(LumoSceneID pSceneId) => !_data.firstEnterScenes.Split(';').Contains(pSceneId.ToString());

    public void SetFirstEnteredScene(LumoSceneID pSceneId, bool pIsFirst)
    {
        if (firstEnterScene(pSceneId) == pIsFirst) return;
        var name = pSceneId.ToString();
        Set(out _data.firstEnterScenes, pIsFirst
            ? string.Join(';', _data.firstEnterScenes.Split(';').Where(entry => entry != name))
            : $"{_data.firstEnterScenes};{name}");
    }

    /// <summary>A key may have a value of each type.</summary>
    public bool HasKey(string key) => _data.intKeyValueDic.ContainsKey(key) || _data.boolKeyValueDic.ContainsKey(key)
        || _data.stringKeyValueDic.ContainsKey(key) || _data.floatKeyValueDic.ContainsKey(key);

    public bool GetBool(string key) => _data.boolKeyValueDic.GetValueOrDefault(key);

    public int GetInt(string key) => _data.intKeyValueDic.GetValueOrDefault(key);

    public float GetFloat(string key) => _data.floatKeyValueDic.GetValueOrDefault(key);

    public string GetString(string key) => _data.stringKeyValueDic.GetValueOrDefault(key, "");

    public void SetData(string key, bool value) => Put(_data.boolKeyValueDic, key, value);

    public void SetData(string key, int value) => Put(_data.intKeyValueDic, key, value);

    public void SetData(string key, float value) => Put(_data.floatKeyValueDic, key, value);

    public void SetData(string key, string value) => Put(_data.stringKeyValueDic, key, value);

    private void Put<T>(Dictionary<string, T> values, string key, T value)
    {
        values[key] = value;
        Save();
    }
}
