/*
 * Opens the fields of the record in _data to the rest of the game. A getter hands out the field as
 * it stands, and a setter passes that same field to Set as an out argument, so it holds a new
 * value once Set returns. Each setter names just its own field and checks nothing before the call,
 * so ranges, and values that belong together, are left to the caller. AppVersion,
 * EnteredScenesString and SkipFTUE can only be read here.
 */
using Lumora.App;

namespace Game.Jobs;

/// <summary>One property for each field without a rule of its own; setting one saves the record.</summary>
public sealed partial class GameRecordStateModel
{
    public string AppVersion => _data.appVersion;
    /// <summary>
    /// An out argument can't be read before it is assigned, so Set does not learn the old value
    /// through it. A statement such as totalTime += 5 reads the field through the getter first and
    /// then makes one call to Set; adding up in a local variable and assigning once spares the
    /// calls in between.
    /// </summary>
    public int totalTime { get => _data.totalTime; set => Set(out _data.totalTime, value); }
    public int totalSessionNum { get => _data.totalSessionNum; set => Set(out _data.totalSessionNum, value); }
    public int showTimes { get => _data.showTimes; set => Set(out _data.showTimes, value); }
    public bool firstMainEndRateUsUsed { get => _data.firstMainEndRateUsUsed; set => Set(out _data.firstMainEndRateUsUsed, value); }
    /// <summary>
    /// Stored under the name dailyTime. In a new record it is the moment of creation, so until
    /// something sets it, a comparison with the current time finds it already past.
    /// </summary>
    public DateTime nextDailyTime { get => _data.dailyTime; set => Set(out _data.dailyTime, value); }
    public bool firstMsgShowed { get => _data.firstMsgShowed; set => Set(out _data.firstMsgShowed, value); }
    /// <summary>
    /// The property and its field firstMsgTwoNextShowed order their words differently; look for
    /// both names when tracing this flag.
    /// </summary>
    public bool firstNextTowMsgShowed { get => _data.firstMsgTwoNextShowed; set => Set(out _data.firstMsgTwoNextShowed, value); }
    /// <summary>
    /// Empty in a new record, and without a setter here, so assigning through this property does
    /// not compile.
    /// </summary>
    public string EnteredScenesString => _data.firstEnterScenes;
    public bool firstChooseCharater { get => _data.firstChooseCharater; set => Set(out _data.firstChooseCharater, value); }
    public bool FirstChooseCountry { get => _data.firstChooseCountry; set => Set(out _data.firstChooseCountry, value); }
    public bool IsHasHat { get => _data.isHasHat; set => Set(out _data.isHasHat, value); }
    public LumoSceneID CurSceneId { get => _data.curSceneId; set => Set(out _data.curSceneId, value); }
    public int DurationTime { get => _data.durationTime; set => Set(out _data.durationTime, value); }
    public int SceneEntryCount { get => _data.scene_entry_count; set => Set(out _data.scene_entry_count, value); }
    /// <summary>
    /// The three gift counters are independent: raising HomeGiftUsed or HomeGiftRemoved does not
    /// lower HomeGiftOpened, so whoever moves a gift on must set each counter that changes.
    /// </summary>
    public int HomeGiftOpened { get => _data.homeGiftOpened; set => Set(out _data.homeGiftOpened, value); }
    public int HomeGiftUsed { get => _data.homeGiftUsed; set => Set(out _data.homeGiftUsed, value); }
    public int HomeGiftRemoved { get => _data.homeGiftRemoved; set => Set(out _data.homeGiftRemoved, value); }
    public int FlowStep { get => _data.flowStep; set => Set(out _data.flowStep, value); }
    public int ShowCompleteTimes { get => _data.showCompleteTimes; set => Set(out _data.showCompleteTimes, value); }
    public int CurStepID { get => _data.m_curStepId; set => Set(out _data.m_curStepId, value); }
    public int CurEventID { get => _data.m_curEventId; set => Set(out _data.m_curEventId, value); }
    public bool DoNotification { get => _data.m_doNotification; set => Set(out _data.m_doNotification, value); }
    public bool HintBattle { get => _data.m_hintBattle; set => Set(out _data.m_hintBattle, value); }
    public bool HintDU { get => _data.m_hintDU; set => Set(out _data.m_hintDU, value); }
    public bool HintMap { get => _data.m_hintMap; set => Set(out _data.m_hintMap, value); }
    public bool HintMap1 { get => _data.m_hintMap1; set => Set(out _data.m_hintMap1, value); }
    public bool LastContestWin { get => _data.m_lastContestWin; set => Set(out _data.m_lastContestWin, value); }
    public bool LastContesGirltWin { get => _data.m_lastContesGirltWin; set => Set(out _data.m_lastContesGirltWin, value); }
    public bool SkipFTUE => _data.m_skipFTUE;
    public LumoSceneID FTUESceneID { get => _data.m_ftueSceneID; set => Set(out _data.m_ftueSceneID, value); }
    /// <summary>
    /// The getter hands out the stored list itself, not a copy. Adding to it changes the record in
    /// memory at once but does not pass through Set, so nothing is saved by that alone. To save,
    /// assign the list back after the change; assigning the same list is enough. The same goes for
    /// leagueAchievementsList and BounsItemList.
    /// </summary>
    public List<string> dressupAchievementsList { get => _data.dressupAchievementsList; set => Set(out _data.dressupAchievementsList, value); }
    public List<string> leagueAchievementsList { get => _data.leagueAchievementsList; set => Set(out _data.leagueAchievementsList, value); }
    public string CountryCode { get => _data.contryCode; set => Set(out _data.contryCode, value); }
    public int LastCharacterFans { get => _data.lastCharacterFans; set => Set(out _data.lastCharacterFans, value); }
    public int CharacterLastIndex { get => _data.characterLastIndex; set => Set(out _data.characterLastIndex, value); }
    public int CountryScore { get => _data.countryScore; set => Set(out _data.countryScore, value); }
    public int CountryLastIndex { get => _data.countryLastIndex; set => Set(out _data.countryLastIndex, value); }
    public bool ChangeRankForDance { get => _data.changeRankForDance; set => Set(out _data.changeRankForDance, value); }
    public int GirlFans { get => _data.girlFans; set => Set(out _data.girlFans, value); }
    public int BoyFans { get => _data.boyFans; set => Set(out _data.boyFans, value); }
    /// <summary>
    /// Stored as skiIndex, and the poles below as skipolesIndex; SkiUiStatusIndex and
    /// SkiPolesUiStatusIndex are separate values that do not follow when these change.
    /// </summary>
    public int SkiDressIndex { get => _data.skiIndex; set => Set(out _data.skiIndex, value); }
    public int SkiPolesDressIndex { get => _data.skipolesIndex; set => Set(out _data.skipolesIndex, value); }
    public bool IsHasSki { get => _data.isHasSki; set => Set(out _data.isHasSki, value); }
    public bool IsHasSkipoles { get => _data.isHasSkipoles; set => Set(out _data.isHasSkipoles, value); }
    public int SkiUiStatusIndex { get => _data.skiUiStatusIndex; set => Set(out _data.skiUiStatusIndex, value); }
    public int SkiPolesUiStatusIndex { get => _data.skipolesUiStatusIndex; set => Set(out _data.skipolesUiStatusIndex, value); }
    public string CurHairID { get => _data.curHairId; set => Set(out _data.curHairId, value); }
    /// <summary>
    /// Null is a valid value here and for the earmuffs, and means that no id is stored; CurHairID
    /// does not allow it.
    /// </summary>
    public string? Cur_HatID { get => _data.curHatId; set => Set(out _data.curHatId, value); }
    public string? Cur_EarmuffsID { get => _data.cur_EarmuffsId; set => Set(out _data.cur_EarmuffsId, value); }
    public int PlayerCountry { get => _data.playerCountry; set => Set(out _data.playerCountry, value); }
    public bool IsHaveSelectedCountry { get => _data.isHaveSelectedCountry; set => Set(out _data.isHaveSelectedCountry, value); }
    public bool IsHaveSelectedCountry_2 { get => _data.isHaveSelectedCountry_2; set => Set(out _data.isHaveSelectedCountry_2, value); }
    public bool MakeupComplete { get => _data.makeupComplete; set => Set(out _data.makeupComplete, value); }
    public bool DressupComplete { get => _data.dressupComplete; set => Set(out _data.dressupComplete, value); }
    public bool EquipmentComplete { get => _data.equipmentComplete; set => Set(out _data.equipmentComplete, value); }
    /// <summary>
    /// Level and progress are set apart. Raising styleLevel from 1 to 2 leaves styleProgress at its
    /// starting 0.4 until the caller sets that too, and between the two calls the record holds the
    /// new level with the old progress. Fitness and dance work the same way.
    /// </summary>
    public int styleLevel { get => _data.styleLevel; set => Set(out _data.styleLevel, value); }
    public float styleProgress { get => _data.styleProgress; set => Set(out _data.styleProgress, value); }
    public int fitnessLevel { get => _data.fitnessLevel; set => Set(out _data.fitnessLevel, value); }
    public float fitnessProgress { get => _data.fitnessProgress; set => Set(out _data.fitnessProgress, value); }
    public float danceLevel { get => _data.danceLevel; set => Set(out _data.danceLevel, value); }
    public float danceProgress { get => _data.danceProgress; set => Set(out _data.danceProgress, value); }
    public int CurrAddChallengeID { get => _data.currAddChallengeID; set => Set(out _data.currAddChallengeID, value); }
    public int HistoryAddChallengeID { get => _data.historyAddChallengeID; set => Set(out _data.historyAddChallengeID, value); }
    /// <summary>
    /// Hands out the stored dictionary itself, so an entry put into it needs the dictionary
    /// assigned back before this property saves it.
    /// </summary>
    public Dictionary<string, string> RecordRoleNameDic { get => _data.roleNameDic; set => Set(out _data.roleNameDic, value); }
    public int contestWinCount { get => _data.contestWinCount; set => Set(out _data.contestWinCount, value); }
    public int contestLoseCount { get => _data.contestLoseCount; set => Set(out _data.contestLoseCount, value); }
    public float GYMLevel { get => _data.m_gymLevel; set => Set(out _data.m_gymLevel, value); }
    public List<string> BounsItemList { get => _data.bounsItemList; set => Set(out _data.bounsItemList, value); }
    /// <summary>
    /// Not derived from BounsItemList: adding an item leaves this count as it was, so a caller that
    /// wants both to agree sets both.
    /// </summary>
    public int BounsCount { get => _data.bounsCount; set => Set(out _data.bounsCount, value); }
    public int FreeSkiRecord { get => _data.freeSkiRecord; set => Set(out _data.freeSkiRecord, value); }
    public int PermissionRequestFlag { get => _data.permissionRequestFlag; set => Set(out _data.permissionRequestFlag, value); }
}
