using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>The office seen from the desk's front, beside the list of jobs, and over the desk to the couple.</summary>
public sealed class OfficeCameras : Component
{
    [Setting] public SceneObject normal = null!;
    [Setting] public SceneObject jobs = null!;
    [Setting] public SceneObject meeting = null!;

    private const float MeetingZoom = 0.8f;

    private Tween? _arrival;

    private static CameraBrain Brain => Camera.Main!.Get<CameraBrain>()!;

    /// <summary>Moves to a view; touch is blocked on the way.</summary>
    /// <param name="cut">At once, where nobody has seen another view yet.</param>
    public void Go(SceneObject view, bool cut, Action? arrived = null)
    {
        _arrival?.Cancel();
        var turnsRound = view == meeting || meeting.ActiveInHierarchy;
        foreach (var each in (ReadOnlySpan<SceneObject>)[normal, jobs, meeting]) each.SetActive(each == view);
        if (cut)
        {
            Brain.Cut();
            arrived?.Invoke();
            return;
        }
        // To the desk's other side the camera would fly through the walls.
        if (turnsRound) Brain.Cut(MeetingZoom);
        _arrival = Tweens.Call(Brain.DefaultBlend, () => arrived?.Invoke(), this);
        LumoMainController.BlockTouch(_arrival);
    }
}
