using System.Collections;
using System.Runtime.InteropServices;
using Engine;

namespace Game.Shell;

/// <summary>Shows the first picture before anything else is done, then goes to the start scene.</summary>
public sealed class GameStartup : Component
{
    [Setting] public SceneObject? loadingPanel;

    /// <summary>Has nothing to tell yet.</summary>
    [Setting] public SceneObject? progressPanel;

    public override void OnFirstFrame()
    {
        Log.Info(RuntimeInformation.OSDescription);
        loadingPanel?.SetActive(true);
        progressPanel?.SetActive(false);
        StartRoutine(Startup());
    }

    /// <summary>A phone's back key leaves a game that is only opening.</summary>
    public override void OnFrame()
    {
        if (OperatingSystem.IsAndroid() && Input.BackReleased) Host.Quit();
    }

    private static IEnumerator Startup()
    {
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        SceneHost.Load(1);
    }
}
