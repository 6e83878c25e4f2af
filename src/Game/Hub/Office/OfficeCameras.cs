using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>The office seen from the desk's front, beside the list of jobs, and over the desk to the couple.</summary>
public sealed class OfficeCameras : Component
{
    /// <summary>What is done at the end of a way round the desk waits so much longer.</summary>
    private const float Rest = 0.1f;

    [Setting] public SceneObject normal = null!;
    [Setting] public SceneObject jobs = null!;
    [Setting] public SceneObject meeting = null!;

    private Tween? _arrival;

    private static CameraBrain Brain => Camera.Main!.Get<CameraBrain>()!;

    /// <summary>The office is seen from the designer's place now, or no more.</summary>
    public event Action<bool>? OnSideChanged;

    /// <summary>A way round the desk begins: whether it leads to the couple, and how long it takes.</summary>
    public event Action<bool, float>? OnTurn;

    public override void OnFirstFrame() => GameCameraAniControl.mainCamera = Camera.Main;

    /// <summary>Moves to a view; touch is blocked on the way.</summary>
    /// <param name="cut">At once, where nobody has seen another view yet.</param>
    public void Go(SceneObject view, bool cut, Action? arrived = null)
    {
        _arrival?.Cancel();
        GameCameraAniControl.ClearCameraAnim();
        var turnsRound = view == meeting || meeting.ActiveInHierarchy;
        foreach (var each in (ReadOnlySpan<SceneObject>)[normal, jobs, meeting]) each.SetActive(each == view);
        if (cut || turnsRound) Brain.Cut();
        if (cut)
        {
            OnSideChanged?.Invoke(view == meeting);
            arrived?.Invoke();
            return;
        }
        _arrival = Tweens.Call(turnsRound ? TurnRound(view == meeting) + Rest : Brain.DefaultBlend, () => arrived?.Invoke(), this);
        LumoMainController.BlockTouch(_arrival);
    }

    /// <returns>How long it takes.</returns>
    private float TurnRound(bool toCouple)
    {
        // Below the room, which comes after the camera: who moves a camera last has it.
        var way = GameCameraAniControl.CreateCameraAnim(toCouple ? DeskTurn.ToCouple : DeskTurn.ToList, normal.Parent);
        way.Get<DeskTurn>()!.OnSideChanged += isBehindDesk => OnSideChanged?.Invoke(isBehindDesk);
        OnTurn?.Invoke(toCouple, way.Length);
        return way.Length;
    }
}
