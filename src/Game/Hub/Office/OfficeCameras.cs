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

    /// <summary>The couple and the desk over a low panel, or left of a tall one.</summary>
    [Setting] public SceneObject above = null!, beside = null!;

    /// <summary>The couple in the middle, with room before it for what was made.</summary>
    [Setting] public SceneObject before = null!;

    /// <summary>The same, where a panel covers the whole desk: also the bouquet at its end.</summary>
    [Setting] public SceneObject behindPanel = null!;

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
        var isWatching = above.ActiveInHierarchy || beside.ActiveInHierarchy || before.ActiveInHierarchy || behindPanel.ActiveInHierarchy;
        Lead(view);
        if (!isWatching && (cut || turnsRound)) Brain.Cut();
        if (cut)
        {
            OnSideChanged?.Invoke(view == meeting);
            arrived?.Invoke();
            return;
        }
        _arrival = Tweens.Call(turnsRound ? TurnRound(view == meeting) + Rest : Brain.DefaultBlend, () => arrived?.Invoke(), this);
        LumoMainController.BlockTouch(_arrival);
    }

    /// <summary>From the meeting to a preparation, which the couple follows; the way back begins with <see cref="Go"/>.</summary>
    public void Watch(bool isBeside, bool isLow) => Lead(isBeside ? beside : isLow ? behindPanel : above);

    /// <summary>From a preparation to what came of it.</summary>
    /// <returns>How long the way takes.</returns>
    public float Present()
    {
        Lead(before);
        return Brain.DefaultBlend;
    }

    private void Lead(SceneObject view)
    {
        foreach (var each in (ReadOnlySpan<SceneObject>)[normal, jobs, meeting, above, beside, before, behindPanel]) each.SetActive(each == view);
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
