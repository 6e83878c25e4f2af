/*
 * Holds the player's stored record as plain fields, whose initial values are what a new game
 * starts with. GameRecordStateModel reads them through its properties and passes them to its Set
 * method as out arguments. They must therefore stay fields, since C# does not let a property be
 * passed that way. Nothing here checks a value or keeps two fields in step.
 */
using Lumora.App;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>What happened in this player's game, and small facts by key. Names and order are those of stored records.</summary>
public sealed class GameRecordData : IStateData
{
    public string appVersion = "0.0.0";
    public int totalTime;
    public int totalSessionNum;
    public bool firstRateUsByDance;
    public int showTimes = 1;
    public string finishedPhotoGestureTips = "";
    public bool firstMainEndRateUsUsed;
    /// <summary>
    /// Taken anew whenever a record is made, so a new game starts with the moment of its creation
    /// and not with a fixed date.
    /// </summary>
    public DateTime dailyTime = DateTime.UtcNow;
    public bool firstMsgShowed;
    public bool firstMsgTwoNextShowed;
    public bool dailyInvitationShoed = true;
    public string firstEnterScenes = "";
    public bool firstChooseCharater = true;
    public bool firstChooseCountry = true;
    public bool isHasHat;
    public LumoSceneID curSceneId;
    /// <summary>
    /// One table for each type of value, so the same key may stand in several of them without a
    /// clash.
    /// </summary>
    public Dictionary<string, string> stringKeyValueDic = [];
    public Dictionary<string, int> intKeyValueDic = [];
    public Dictionary<string, float> floatKeyValueDic = [];
    public Dictionary<string, bool> boolKeyValueDic = [];
    public int durationTime;
    public int scene_entry_count;
    public int homeGiftOpened;
    public int homeGiftUsed;
    public int homeGiftRemoved;
    public int flowStep;
    public int showCompleteTimes;
    public int m_missionID;
    public int m_curStepId;
    public int m_curEventId;
    public bool m_doNotification;
    public bool m_hintBattle;
    public bool m_hintDU;
    public bool m_hintMap;
    public bool m_hintMap1;
    public bool m_lastContestWin;
    public bool m_lastContesGirltWin;
    public bool m_needPlayBattle4FTUE;
    public bool m_skipFTUE;
    /// <summary>
    /// Set explicitly, whereas curSceneId starts at whatever scene has the enum value 0.
    /// </summary>
    public LumoSceneID m_ftueSceneID = LumoSceneID.Map;
    public List<string> dressupAchievementsList = [];
    public List<string> leagueAchievementsList = [];
    public string contryCode = "";
    public int currentStar;
    public int maxStar = 3;
    public int characterFans;
    public int lastCharacterFans;
    public int characterLastIndex = 50;
    public int countryScore = 315;
    public int countryLastIndex = 8;
    public bool changeRankForDance;
    public int girlFans;
    public int boyFans;
    public int skiIndex = 1;
    public int skipolesIndex = 1;
    public bool isHasSki = true;
    public bool isHasSkipoles = true;
    public int skiUiStatusIndex = 1;
    public int skipolesUiStatusIndex = 1;
    public string curHairId = "hair_001_001";
    /// <summary>
    /// Null until an id is set, as with the earmuffs below; the hair has an id from the start.
    /// </summary>
    public string? curHatId;
    public string? cur_EarmuffsId;
    public int playerCountry;
    public bool isHaveSelectedCountry;
    public bool isHaveSelectedCountry_2;
    public bool makeupComplete;
    public bool dressupComplete;
    public bool equipmentComplete;
    public int styleLevel = 1;
    public float styleProgress = 0.4f;
    public int fitnessLevel = 1;
    public float fitnessProgress = 0.3f;
    /// <summary>
    /// A float, unlike styleLevel and fitnessLevel, so it can hold part of a level; m_gymLevel does
    /// the same.
    /// </summary>
    public float danceLevel = 1;
    public float danceProgress = 0.15f;
    public int currAddChallengeID = 1;
    public int historyAddChallengeID;
    public Dictionary<string, string> roleNameDic = [];
    public int contestWinCount;
    public int contestLoseCount;
    public float m_gymLevel = 1;
    public List<string> bounsItemList = [];
    public int bounsCount;
    public int freeSkiRecord;
    public int permissionRequestFlag;

    public string GetStateName() => "GameRecordState";

    /// <summary>
    /// The log shows only the version, under the label id, and none of the player's other facts.
    /// </summary>
    public string ToLogString() => ToString();

    public override string ToString() => $"GameRecordState: id={appVersion}";
}
