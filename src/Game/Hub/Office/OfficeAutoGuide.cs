using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>Who does nothing at the desk for a while is shown the calendar. The tutorial has its own guidance.</summary>
public sealed class OfficeAutoGuide : GameView
{
    private const double Patience = 5, Shown = 2.5;

    [Setting] public SceneObject calendar = null!;

    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;
    [Inject] public MapSceneData MapSceneData { get; set; } = null!;

    private SimpleClickGuide? _hint;
    private RoutineHandle? _showing;
    private bool _isInTutorial;
    private double _idle;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _isInTutorial = !RoleStateModel.IsFtueFinished;
    }

    public override void OnFrame()
    {
        if (_isInTutorial) return;
        if (MapSceneData.CurMeetingState != MeetingState.Start || Input.AnyPressed || Input.IsPointerDown) Reset();
        else if (_showing is null or { IsEnded: true } && (_idle += Time.Delta) > Patience) _showing = StartRoutine(ShowHint());
    }

    private IEnumerator ShowHint()
    {
        _idle = 0;
        _hint ??= SimpleClickGuide.Create(calendar);
        _hint.Show();
        yield return new WaitSeconds(Shown);
        _hint.Hide();
    }

    private void Reset()
    {
        _idle = 0;
        if (_showing is null) return;
        StopRoutine(_showing);
        _showing = null;
        _hint?.Hide();
    }
}
