using Engine;
using Game.Jobs;
using Game.Stage;

namespace Game.Hub;

/// <summary>
/// Points at the couples at the desk, the first letter in the list, and at the couple's table at each open task once before the wedding.
/// </summary>
public sealed class OfficeAutoGuide : IdleGuide
{
    private readonly HashSet<TaskItem> _shown = [];
    private MeetingState _state;

    [Setting] public SceneObject calendar = null!;

    /// <summary>What a wedding brought lies here, and hides the desk with any hand on it.</summary>
    [Setting] public SceneObject popups = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;

    protected override bool IsBusy
    {
        get
        {
            var hasChanged = _state != MapSceneData.CurMeetingState;
            _state = MapSceneData.CurMeetingState;
            return hasChanged || _state == MeetingState.Screen || popups.ChildCount > 0;
        }
    }

    protected override SceneObject? Target => _state switch
    {
        MeetingState.Start => calendar,
        MeetingState.SelectTask => GuideSpot.Find(FtueSubStep.FtueSub_office_meet)?.Object,
        MeetingState.Meeting => NextTask ?? (GuideSpot.Find(FtueSubStep.FtueSub_office_Dance) ?? GuideSpot.Find(FtueSubStep.FtueSub_office_task1))?.Object,
        _ => null,
    };

    /// <summary>The next letter or card would lie above a hand on its own one.</summary>
    protected override SceneObject LayerOf(SceneObject target) =>
        target.GetInParents<TaskPanelControl>()?.mainPanel ?? target.GetInParents<TaskElement>()?.GetInParents<MeetingPanelControl>()?.bottomPanel ?? target;

    /// <summary>The first open task that the hand hasn't pointed at yet. Whose wedding has begun goes on with it.</summary>
    private SceneObject? NextTask => TaskRecordModel.CurSelectTask is { } job && (job.WeddingData.isPlaying || job.WeddingData.HasBegunDance())
        ? null
        : SceneObject.FindAll<TaskElement>().Find(e => !e.Task.TaskCompleteState && _shown.Add(e.Task))?.spot.Object;
}
