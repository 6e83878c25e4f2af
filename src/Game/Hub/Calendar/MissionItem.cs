using System.Numerics;
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>A couple on a day of the calendar. A wedding that was just played gets its stamp before the player's eyes.</summary>
public sealed class MissionItem : GameView
{
    /// <summary>Beside the heart.</summary>
    private const float NameX = 32;

    [Setting] public Image background = null!;
    [Setting] public Text customerName = null!;

    /// <summary>Where the stamp goes.</summary>
    [Setting] public SceneObject stampPlace = null!;

    [Setting] public SceneObject stamp = null!;
    [Setting] public LumoUITweenScaleButton button = null!;

    [Inject] public MeetingSignal MeetingSignal { get; set; } = null!;

    private TaskSystem _job = null!;

    public bool IsOpen => !_job.MissionComplete;

    public static MissionItem Create(TaskSystem job, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<MissionItem>("missionItem", parent, TransStayOption.Local)!;
        item._job = job;
        item.customerName.Content = job.CoupleName();
        item.button.handleClick = false;
        item.button.OnClickEvent += _ => item.MeetingSignal.Dispatch(job);
        return item;
    }

    public void SetMissonUI(CalendarSate state)
    {
        var isCurrent = state == CalendarSate.Current;
        background.Sprite = Resources.Load<Sprite>(isCurrent ? "UI/task_02" : "UI/task_01");
        customerName.Color = ScheduleItem.ColorOf(state);
        var isFuture = state == CalendarSate.Future;
        stampPlace.SetActive(!isFuture);
        customerName.Rect.AnchoredPosition = new(isFuture ? 0 : NameX, 0);
        stamp.SetActive(_job.MissionComplete && !(isCurrent && _job.JustCompleteMission));
    }

    /// <summary>True when it stamps a wedding that was just played.</summary>
    public bool UpdateUI()
    {
        if (!_job.JustCompleteMission) return false;
        _job.JustCompleteMission = false;
        stamp.SetActive(true);
        stamp.Transform.LocalScale = new Vector3(2);
        Tweens.Scale(stamp, Vector3.One, 0.5).With(Ease.InQuart);
        return true;
    }

    /// <summary>The player may choose this couple now.</summary>
    public void ResetButton()
    {
        if (!IsOpen) return;
        button.handleClick = true;
        button.PlayTweenScale();
    }
}
