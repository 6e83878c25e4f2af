using System.Collections;
using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>A day of the calendar: a paper with its couples and its news.</summary>
public sealed class ScheduleItem : Component
{
    private const float LargestRow = 124;

    private static readonly Color ForceColor = Color.Hex("#0D3F47"), OtherColor = Color.Hex("#716C4F");

    [Setting] public Text title = null!;
    [Setting] public Image paper = null!;
    [Setting] public Image titlePaper = null!;
    [Setting] public SceneObject todayTip = null!;
    [Setting] public SceneObject missionGrid = null!;
    [Setting] public SceneObject bannerGrid = null!;

    /// <summary>Each day wears one of them, in turn.</summary>
    [Setting] public List<SceneObject> decorations = [];

    private readonly List<MissionItem> _missions = [];
    private CalendarSate _state;

    public int Day { get; private set; }

    /// <summary>The first couple that still waits.</summary>
    public MissionItem? OpenMission => _missions.Find(static m => m.IsOpen);

    public static Color ColorOf(CalendarSate state) => state == CalendarSate.Current ? ForceColor : OtherColor;

    public static ScheduleItem Create(ScheduleElement element, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<ScheduleItem>("scheduleItem", parent, TransStayOption.Local)!;
        item.Init(element);
        return item;
    }

    private void Init(ScheduleElement element)
    {
        Day = element.DayNum;
        title.Content = string.Format(CultureInfo.InvariantCulture, LumoLocalization.Get("txt_day"), Day);
        for (var i = 0; i < decorations.Count; i++) decorations[i].SetActive(i == (Day - 1) % decorations.Count);
        var news = BannerConfig.GetBannerDatas(Day);
        foreach (var banner in news) BannerItem.Create(banner, bannerGrid);
        if (!element.HaveLink) Log.Error("------ link error");
        foreach (var job in element.CustomsTask) _missions.Add(MissionItem.Create(job, missionGrid));
        FitRows();
    }

    /// <summary>The couples' rows take the room that the news leave, up to a size.</summary>
    private void FitRows()
    {
        var news = bannerGrid.Get<GridLayout>()!.PreferredSize.Y;
        var rows = missionGrid.Get<VerticalLayout>()!;
        var room = missionGrid.Rect!.Size.Y - news;
        var height = Math.Min(LargestRow, room / Math.Max(1, _missions.Count) - rows.Spacing);
        foreach (var mission in _missions) mission.SetHeight(height);
    }

    public void SetState(int curDay)
    {
        var state = Day < curDay ? CalendarSate.Previously : Day == curDay ? CalendarSate.Current : CalendarSate.Future;
        if (state == _state) return;
        _state = state;
        var isCurrent = state == CalendarSate.Current;
        var colour = isCurrent ? "blue" : "yellow";
        paper.Sprite = Resources.Load<Sprite>($"UI/paper_{colour}");
        titlePaper.Sprite = Resources.Load<Sprite>($"UI/paper_title_{colour}");
        title.Color = ColorOf(state);
        todayTip.SetActive(isCurrent);
        foreach (var mission in _missions) mission.SetMissonUI(state);
    }

    /// <summary>A new current day celebrates its news.</summary>
    public void UpdateItem(int curDay)
    {
        SetState(curDay);
        if (_state == CalendarSate.Current) PlayBannerUnlockEffect();
    }

    public void PlayBannerUnlockEffect()
    {
        if (bannerGrid.ChildCount > 0) LumoLoad.Instantiate("schedule_newbanner_fireworks", bannerGrid.Child(0));
    }

    /// <summary>Stamps the weddings that were just played, one after another.</summary>
    public IEnumerator UpdateChilerenUI()
    {
        foreach (var mission in _missions)
            if (mission.UpdateUI()) yield return new WaitSeconds(0.6);
    }

    public void ResetButton()
    {
        if (_state != CalendarSate.Current) return;
        foreach (var mission in _missions) mission.ResetButton();
    }
}
