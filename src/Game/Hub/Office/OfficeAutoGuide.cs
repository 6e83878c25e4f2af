using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>
/// Points at the couples at the desk, the first letter in the list, the next task or the wedding at the couple's table.
/// </summary>
public sealed class OfficeAutoGuide : IdleGuide
{
    private MeetingState _state;

    [Setting] public SceneObject calendar = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;

    protected override bool IsBusy
    {
        get
        {
            var hasChanged = _state != MapSceneData.CurMeetingState;
            _state = MapSceneData.CurMeetingState;
            return hasChanged || _state == MeetingState.Screen;
        }
    }

    protected override SceneObject? Target => _state switch
    {
        MeetingState.Start => calendar,
        MeetingState.SelectTask => GuideSpot.Find(FtueSubStep.FtueSub_office_meet)?.Object,
        MeetingState.Meeting => (GuideSpot.Find(FtueSubStep.FtueSub_office_Dance) ?? GuideSpot.Find(FtueSubStep.FtueSub_office_task1))?.Object,
        _ => null,
    };
}
