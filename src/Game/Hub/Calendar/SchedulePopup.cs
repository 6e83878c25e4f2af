using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>
/// The calendar: a strip of this cycle's days. After a day's last wedding it shows what has changed: stamps, the next day with its
/// news, or a whole new cycle, which it makes. A couple of the current day can be chosen here.
/// </summary>
public sealed class SchedulePopup : FlyingPopup
{
    /// <summary>Free room before the first and behind the last day.</summary>
    internal const float StripEnd = 58;

    private const double ScrollSeconds = 0.5;

    /// <summary>Layout units a second; slower than this the strip looks for its place.</summary>
    private const float Slow = 160;

    [Setting] public SceneObject grid = null!;
    [Setting] public ScrollView scroll = null!;
    [Setting] public float cellWidth;

    [Setting] public SceneObject guideHand = null!;

    [Inject] public ScheduleManager ScheduleManager { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;
    [Inject] public LevelUpUIUpdateSignal LevelUpUIUpdateSignal { get; set; } = null!;
    [Inject] public MeetingSignal MeetingSignal { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    private static SchedulePopup? _instane;

    static SchedulePopup() => Host.OnReset(static () => _instane = null);

    private readonly List<ScheduleItem> _days = [];

    /// <summary>Of a new cycle's couples.</summary>
    private readonly List<Sprite> _portraits = [];
    private ScheduleEndTip _endTip = null!;
    private ScheduleSate _news;
    private int _shownDay;

    /// <summary>Of the last frame.</summary>
    private float _stripPlace;

    /// <summary>The open calendar.</summary>
    public static SchedulePopup? Instane => Living(_instane);

    private ScheduleData Data => ScheduleManager.ScheduleData;

    /// <summary>The next couple of today.</summary>
    private MissionItem? OpenMission => _days.Find(d => d.Day == Data.CurDayNum)?.OpenMission;

    /// <summary>Whoever has scrolled far away from today is led back to the desk, where the couples wait, too.</summary>
    private SceneObject? NextStep => OpenMission is { } couple && MathF.Abs(scroll.Transform.ToLocal(couple.Transform.Position).X) < scroll.Object.Rect!.Size.X / 2
        ? couple.Object
        : closeButton;

    private bool IsFirstDayOver => _news == ScheduleSate.UpdateDay && Data.CurDayNum == 2;

    /// <summary>A routine that makes the portraits of all couples before a calendar shows them; it opens at the current day.</summary>
    /// <param name="data">Their days.</param>
    /// <param name="portraits">They last as long as this list.</param>
    internal static IEnumerator GetReady(ScheduleData data, List<Sprite> portraits) => FacePictures.GetReady(
        data.ScheduleElements.OrderBy(day => Math.Abs(day.DayNum - data.CurDayNum)).SelectMany(static day => day.CustomsTask)
            .SelectMany(static job => new[] { job.GetRole(GameRoleID.Girl), job.GetRole(GameRoleID.Boy) }).OfType<GameRoleDB>().ToList(),
        portraits);

    protected override void AddListeners() => Listen(MeetingSignal, OnMeeting);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Object.Add<NextStepGuide>(g => g.Next = () => NextStep);
    }

    private void OnMeeting(TaskSystem job) => CloseBtnClick();

    public override void OnFrame()
    {
        var isSlow = MathF.Abs(grid.Rect!.AnchoredPosition.X - _stripPlace) <= Slow * Time.RealDelta;
        if (isSlow && Input.Phase == PointerPhase.None && LumoMainController.Instance.TouchEnable) SettleStrip();
        _stripPlace = grid.Rect.AnchoredPosition.X;
    }

    /// <summary>Let go anywhere, it comes to rest with a whole day at its beginning.</summary>
    private void SettleStrip()
    {
        var x = grid.Rect!.AnchoredPosition.X;
        var place = GetTargetPos((int)MathF.Round((GetRealPos(0) - x) / cellWidth));
        if (x == place) return;
        scroll.Velocity = default;
        MoveGrid(MathF.Abs(place - x) < 0.5f ? place : float.Lerp(place, x, MathF.Exp(-9 * Time.RealDelta)));
    }

    protected override void ShowPopup()
    {
        // A finished cycle always leads into the next one, even if this calendar was once closed before it got there.
        _news = Data.NeedNewCircle ? ScheduleSate.UpdateCircle : ScheduleManager.ScheduleState;
        _instane = this;
        if (IsFirstDayOver) FirstWedding.SecondDayShown();
        guideHand.SetActive(false);
        CreateUI();
        DoScheduleUpdateAction();
        base.ShowPopup();
    }

    /// <summary>The strip begins at the day that was just finished, if there is one.</summary>
    private void DoScheduleUpdateAction()
    {
        _shownDay = _news == ScheduleSate.UpdateDay ? Math.Max(Data.CurDayNum - 1, Data.StartDay) : Data.CurDayNum;
        SetState(_shownDay);
        MoveGrid(GetTargetPos(_shownDay - Data.StartDay + 1));
    }

    public override void ClosePopup()
    {
        _instane = null;
        base.ClosePopup();
        if (IsFirstDayOver) FirstWedding.SecondDaySeen();
        // Whoever closes it may have broken off the news before the desk heard of them.
        if (_news == ScheduleSate.UpdateCircle) UpdateTaskSystemSignal.Dispatch();
    }

    private void CreateUI()
    {
        grid.Transform.RemoveAllChildren();
        _days.Clear();
        foreach (var element in Data.ScheduleElements) _days.Add(ScheduleItem.Create(element, grid));
        _endTip = ScheduleEndTip.Create(Data.EndDay, grid);
        var width = cellWidth * (_days.Count + 1) + StripEnd * 2;
        // What stands behind the last day takes the room that is left, so that also there the first one seen is a whole day.
        var left = (scroll.Object.Rect!.Size.X - width) % cellWidth;
        if (left < 0) left += cellWidth;
        _endTip.SetWidth(cellWidth + left);
        grid.Rect!.Size = grid.Rect.Size with { X = width + left };
    }

    private void SetState(int day)
    {
        foreach (var item in _days) item.SetState(day);
    }

    /// <summary>Until here it may be closed again, and the next calendar has the news.</summary>
    protected override IEnumerator ShowNews()
    {
        ScheduleManager.ResetSchedule();
        yield return new WaitSeconds(0.6);
        if (_days.Find(d => d.Day == _shownDay) is { } finished)
        {
            yield return finished.UpdateChilerenUI();
            TaskRecordModel.SaveData();
        }
        if (_news == ScheduleSate.UpdateDay) yield return ShowNextDay();
        else if (_news == ScheduleSate.UpdateCircle) yield return ShowNextCircle();
        foreach (var day in _days) day.ResetButton();
    }

    private IEnumerator ShowNextDay()
    {
        yield return ScrollToToday();
        yield return CelebrateDay();
        if (Data.CurDayNum == 2 && OpenMission is { } couple) PointAt(couple);
    }

    private IEnumerator ShowNextCircle()
    {
        scroll.Enabled = false;
        if (Data.NeedNewCircle) yield return LeaveOldCircle();
        CreateUI();
        MoveGrid(GetRealPos(-3));
        SetState(Data.CurDayNum);
        yield return null;
        UpdateTaskSystemSignal.Dispatch();
        LevelUpUIUpdateSignal.Dispatch();
        yield return ScrollToToday();
        yield return CelebrateDay();
        scroll.Enabled = true;
    }

    private IEnumerator LeaveOldCircle()
    {
        ScheduleManager.CreateNewCircle();
        StartRoutine(GetReady(Data, _portraits));
        yield return new WaitSeconds(0.2);
        LumoLoad.Instantiate("schedule_unlock_fireworks", _endTip.Object);
        yield return new WaitSeconds(2);
        // The old days leave to the left, the new ones follow.
        Scroll(GetRealPos(_days.Count + 2), 0.4);
        yield return new WaitSeconds(0.4);
    }

    private IEnumerator ScrollToToday()
    {
        Scroll(GetTargetPos(Data.GetCurOrder()), ScrollSeconds);
        yield return new WaitSeconds(0.6);
    }

    private IEnumerator CelebrateDay()
    {
        foreach (var day in _days) day.UpdateItem(Data.CurDayNum);
        yield return new WaitSeconds(0.6);
    }

    private void PointAt(MissionItem couple)
    {
        guideHand.Transform.SetParent(couple.Transform, ReparentMode.KeepLocalValues);
        guideHand.SetActive(true);
    }

    private void Scroll(float x, double seconds) =>
        Tweens.MoveAnchored(grid, grid.Rect!.AnchoredPosition with { X = x }, seconds).With(Ease.InOutSine);

    private void MoveGrid(float x) => grid.Rect!.AnchoredPosition = grid.Rect.AnchoredPosition with { X = x };

    /// <summary>Where the strip has to be so that the column of a place, counted from 1, is the first one seen, a little off the edge.</summary>
    private float GetRealPos(int index) => cellWidth * (7f / 6 - index) + Hidden - StripEnd;

    /// <summary>The same, as far as the strip reaches.</summary>
    private float GetTargetPos(int index) => Math.Clamp(GetRealPos(index), Math.Min(0, -Hidden), Math.Max(0, Hidden));

    /// <summary>Half of what doesn't fit into the window.</summary>
    private float Hidden => (grid.Rect!.Size.X - scroll.Object.Rect!.Size.X) / 2;
}
