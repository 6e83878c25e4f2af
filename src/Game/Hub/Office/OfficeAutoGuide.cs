using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>
/// Who does nothing for a while is shown what to press: the couples at the desk, the first letter in the list, the next task or the
/// wedding at the couple's table. The tutorial has its own guidance.
/// </summary>
public sealed class OfficeAutoGuide : GameView
{
    private const double Patience = 5, Shown = 2.5;

    [Setting] public SceneObject calendar = null!;

    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;
    [Inject] public MapSceneData MapSceneData { get; set; } = null!;

    private SimpleClickGuide? _hint;
    private RoutineHandle? _showing;
    private MeetingState _state;
    private double _idle;

    public override void OnFrame()
    {
        // It ends in the office, with the first wedding's result: the very next couple already needs this hint.
        if (!RoleStateModel.IsFtueFinished) return;
        var hasChanged = _state != MapSceneData.CurMeetingState;
        _state = MapSceneData.CurMeetingState;
        if (hasChanged || _state == MeetingState.Screen || Input.AnyPressed || Input.IsPointerDown || !LumoMainController.Instance.TouchEnable) Reset();
        else if (_showing is null or { IsEnded: true } && (_idle += Time.Delta) > Patience) _showing = StartRoutine(ShowHint());
    }

    private SceneObject? Target => _state switch
    {
        MeetingState.Start => calendar,
        MeetingState.SelectTask => GuideSpot.Find(FtueSubStep.FtueSub_office_meet)?.Object,
        MeetingState.Meeting => (GuideSpot.Find(FtueSubStep.FtueSub_office_Dance) ?? GuideSpot.Find(FtueSubStep.FtueSub_office_task1))?.Object,
        _ => null,
    };

    private IEnumerator ShowHint()
    {
        _idle = 0;
        if (LumoMainController.isPopupShowing || Target is not { } target) yield break;
        _hint = SimpleClickGuide.Create(target);
        _hint.Show();
        yield return new WaitSeconds(Shown);
        Hide();
    }

    private void Hide()
    {
        if (Alive(_hint)) SceneObject.Destroy(_hint.Object);
        _hint = null;
    }

    private void Reset()
    {
        _idle = 0;
        if (_showing is null) return;
        StopRoutine(_showing);
        _showing = null;
        Hide();
    }
}
