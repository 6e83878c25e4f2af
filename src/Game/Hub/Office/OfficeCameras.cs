using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>The office seen from the desk's front, beside the list of jobs, and over the desk to the couple.</summary>
public sealed class OfficeCameras : Component
{
    [Setting] public SceneObject normal = null!;
    [Setting] public SceneObject jobs = null!;
    [Setting] public SceneObject meeting = null!;

    private Tween? _arrival;

    /// <summary>From one view to another.</summary>
    public static double Seconds => Camera.Main!.Get<CameraBrain>()!.DefaultBlend;

    /// <summary>Moves to a view; touch is blocked on the way.</summary>
    /// <param name="cut">At once, for where the camera stands already or nobody has seen it yet.</param>
    public void Go(SceneObject view, bool cut, Action? arrived = null)
    {
        _arrival?.Cancel();
        foreach (var each in (ReadOnlySpan<SceneObject>)[normal, jobs, meeting]) each.SetActive(each == view);
        if (cut)
        {
            arrived?.Invoke();
            return;
        }
        LumoMainController.Instance.TouchEnable = false;
        _arrival = Tweens.Call(Seconds, () =>
        {
            LumoMainController.Instance.TouchEnable = true;
            arrived?.Invoke();
        }, this);
    }
}
