using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;

namespace Game.Hub;

/// <summary>What opens over the office, mostly by itself after a wedding: one thing after another.</summary>
public sealed partial class MapSceneManager
{
    private bool _isNewDayShown, _areCouplesDue;

    /// <summary>The player has seen the wedding's result; the first one ends the tutorial.</summary>
    private void OnResultClose()
    {
        _result = null;
        CatchUpWithDays();
        if (roleStateModel.IsFtueFinished) AskForRating();
        else
        {
            SaveFtue();
            popups.AddEvent(LumoMainController.Instance.PluginManager.RegisterNotifications);
        }
    }

    private void SaveFtue()
    {
        roleStateModel.IsFtueFinished = true;
        roleStateModel.PublicSave();
        GameTaskManager.GameCenter.AddItem(GameCenterData.KEY_READYFORWORK);
    }

    /// <summary>Asks after every third wedding, unless the player doesn't want to be asked.</summary>
    private void AskForRating()
    {
        if (gameGlobalData.haveShowRateUs && ++gameGlobalData.haveShowCount == 3) (gameGlobalData.haveShowRateUs, gameGlobalData.haveShowCount) = (false, 0);
        if (gameGlobalData.haveShowRateUs || RateUsService.NeverShow) return;
        popups.AddEvent(ZVPRateUs.Popup);
        gameGlobalData.haveShowRateUs = true;
    }

    private void ShowPopup(string path)
    {
        if (IsAtDesk && Resources.Exists<SceneObject>(path)) LumoMainController.ShowPopup(path, IModalMaskType.NonMasked);
    }

    /// <summary>A day ended while nobody was here to celebrate it, or the program did. Without its calendar, a finished cycle would leave no couples.</summary>
    private void CatchUpWithDays()
    {
        var hasNews = ScheduleManager.ScheduleData.NeedNewCircle || ScheduleManager.ScheduleState != ScheduleSate.None;
        if (!hasNews || _isNewDayShown || !IsAtDesk) return;
        OnScheduleUpdate();
        ScheduleManager.CalculateRank();
    }

    private void OnScheduleUpdate()
    {
        _isNewDayShown = true;
        popups.AddEvent(() => ShowPopup("LevelUpEffect"));
        ShowCalendar();
    }

    /// <summary>The calendar shows the new day, then today's couples are listed.</summary>
    private void ShowCalendar()
    {
        if (SchedulePopup.Instane is null) popups.AddEvent(OpenCalendar);
        _areCouplesDue = true;
        Tweens.Call(0.1, () => popups.AddEvent(ListCouples), this);
    }

    /// <summary>Whoever isn't at the desk when its turn comes gets it there later.</summary>
    private void OpenCalendar()
    {
        _isNewDayShown = IsAtDesk;
        ShowPopup("Schedule");
    }

    /// <summary>Their button is seen pressed first. Whoever touches something meanwhile goes before them.</summary>
    private void ListCouples()
    {
        if (_areCouplesDue && IsAtDesk) normalUI.couplesButton.ShowPressed(PressSeconds / 2, () => popups.AddEvent(EnterListOfCouples));
    }

    /// <summary>Whoever has been there meanwhile doesn't need them once more.</summary>
    private void EnterListOfCouples()
    {
        if (_areCouplesDue) AutoEnterSelectTask();
    }

    private void OnRankUpdate() => popups.AddEvent(CreateRankPopup);

    private void CreateRankPopup()
    {
        if (IsAtDesk) RankPopupControl.Create();
    }

    /// <summary>The name is edited on top of the ranking, which still shows.</summary>
    protected override void OnPopupClose(string key)
    {
        if (key != "nameEdit") popups.QueueDequeue();
    }
}
