using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>What lies around in the office: the calendar with the number of waiting couples, album and trophy.</summary>
public sealed class NormalUIControl : GameView
{
    private const double Seconds = 0.3;

    /// <summary>Takes also what stands near the middle out of the widest window.</summary>
    private const float HiddenWay = 620;

    /// <summary>They leave through the side that they stand at.</summary>
    [Setting] public List<SceneObject> leftSide = [];

    [Setting] public List<SceneObject> rightSide = [];

    /// <summary>The one thing that shines.</summary>
    [Setting] public SceneObject taskButton = null!;

    /// <summary>On it.</summary>
    [Setting] public LumoUINormalButton couplesButton = null!;

    /// <summary>The couple that waits next, on the button that leads to them; behind them what shows when nobody waits.</summary>
    [Setting] public Image bride = null!;

    [Setting] public Image groom = null!;
    [Setting] public SceneObject nobody = null!;
    [Setting] public SceneObject album = null!;

    /// <summary>The way to the player's medals, for those who may use the game service.</summary>
    [Setting] public SceneObject profile = null!;

    /// <summary>Of everything together.</summary>
    [Setting] public CanvasGroup look = null!;

    [Setting] public SceneObject countBadge = null!;
    [Setting] public Text countText = null!;

    [Inject] public ScheduleManager ScheduleManager { get; set; } = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    /// <summary>A wedding's result covers the office; nobody is guided below it.</summary>
    public bool IsShouldShowResult { get; set; }

    private readonly Dictionary<SceneObject, float> _homes = [];

    protected override void AddListeners() => Listen(UpdateTaskSystemSignal, UpdateTaskNum);

    public override void OnCreated()
    {
        base.OnCreated();
        foreach (var o in leftSide.Concat(rightSide)) _homes.Add(o, o.Rect!.AnchoredPosition.X);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        profile.SetActive(LumoGcGpgsService.Instance.IsGcGpgsAllowed);
        UpdateTaskNum();
    }

    private void UpdateTaskNum()
    {
        var count = ScheduleManager.GetCurMissionCount();
        countText.Content = count.ToString(CultureInfo.InvariantCulture);
        countBadge.SetActive(count > 0);
        var next = ScheduleManager.GetCurDayMission().FirstOrDefault(static j => !j.MissionComplete);
        bride.Object.SetActive(next is not null);
        groom.Object.SetActive(next is not null);
        nobody.SetActive(next is null);
        if (next is not null) (bride.Sprite, groom.Sprite) = (FacePictures.Of(next.GetRole(GameRoleID.Girl)!), FacePictures.Of(next.GetRole(GameRoleID.Boy)!));
    }

    /// <summary>At once.</summary>
    public void HideNormalUI()
    {
        foreach (var (o, home) in _homes) o.Rect!.AnchoredPosition = o.Rect.AnchoredPosition with { X = HiddenX(o, home) };
        taskButton.Transform.LocalScale = Vector3.Zero;
    }

    /// <inheritdoc cref="HideNormalUI"/>
    public void ShowNormalUI()
    {
        foreach (var (o, home) in _homes) o.Rect!.AnchoredPosition = o.Rect.AnchoredPosition with { X = home };
        taskButton.Transform.LocalScale = Vector3.One;
    }

    public void ShowNormalUIWithAnim()
    {
        foreach (var (o, home) in _homes) MoveTo(o, home);
        Tweens.Cancel(taskButton);
        Tweens.Scale(taskButton, Vector3.One, Seconds).With(Ease.InOutSine)
            .OnComplete(OnShown);
    }

    private void OnShown()
    {
        if (!IsShouldShowResult && MapSceneData.CurMeetingState != MeetingState.SelectTask) FirstWedding.DeskShown();
        Tweens.Scale(taskButton, new Vector3(1.06f), 0.9).With(Ease.InOutSine).PingPong();
    }

    public void HideNormalUIWithAnim()
    {
        foreach (var (o, home) in _homes) MoveTo(o, HiddenX(o, home));
        Tweens.Cancel(taskButton);
        LumoMainController.BlockTouch(Tweens.Scale(taskButton, Vector3.Zero, Seconds).With(Ease.InOutSine));
    }

    private static void MoveTo(SceneObject o, float x) =>
        Tweens.MoveAnchored(o, o.Rect!.AnchoredPosition with { X = x }, Seconds).With(Ease.InOutSine);

    private float HiddenX(SceneObject o, float home) => leftSide.Contains(o) ? home - HiddenWay : home + HiddenWay;
}
