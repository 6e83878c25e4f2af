using System.Collections;
using Engine;

namespace Game.Shell;

/// <summary>Shows the first picture before anything else is done, then goes to the start scene.</summary>
public sealed class GameStartup : Component
{
    public override void OnFirstFrame() => StartRoutine(Startup());

    private static IEnumerator Startup()
    {
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        SceneHost.Load(1);
    }
}
