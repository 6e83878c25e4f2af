using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>A step of a <see cref="SceneLoader"/>, found on its object and below it.</summary>
public interface ISceneLoadAction
{
    Func<IEnumerator> Action { get; }

    float Progress { get; }

    string Name { get; }
}

/// <summary>
/// Makes its scene a loading scene: hides objects, runs the load actions one after the other, then loads the real scene, and tells how far
/// it is.
/// </summary>
public sealed class SceneLoader : ObjectHider
{
    [Setting] public string realScene = "";

    /// <summary>Handed to the scene manager, which removes them where it can.</summary>
    [Setting] public SceneObject[] removals = [];

    /// <summary>Seconds of real time between the last action and the loading.</summary>
    [Setting] public float minimumTime;

    [Setting] public SceneTransition? sceneTransition;

    /// <summary>Seconds.</summary>
    [Setting] public float loadTimeout = 10;

    /// <summary>Without it the <see cref="removals"/> stay.</summary>
    [Setting] public bool cleanup = true;

    /// <summary>0 to 1. The actions and the scene have equal shares.</summary>
    public float Progress { get; private set; }

    public override void OnFirstFrame() => StartRoutine(Load());

    private IEnumerator Load()
    {
        reactivate = true;
        Deactivate();
        var marks = new Marks();
        var actions = Object.GetAllInChildren<ISceneLoadAction>();
        var (done, total) = (0, actions.Count + 1);
        Debug($"SceneLoader beginning {actions.Count} actions...");
        foreach (var action in actions)
        {
            var start = new Marks();
            yield return ISceneApplication.Registered!.RoutineFactory.StartRoutine(action.Action);
            Info($"performed load action {action.Name} in {start.RealSeconds} seconds and {start.Frames} frames");
            Progress = (float)++done / total;
            Info(FormattableString.Invariant($"progress is {Progress} ({done}/{total})"));
        }
        Debug($"beginning to proxy-load scene {realScene}, actions took {marks.RealSeconds} seconds real time, {marks.GameSeconds} seconds game time, {marks.Frames} frames");
        marks = new Marks();
        for (var began = Time.RealNow; Time.RealNow - began < minimumTime;) yield return null;
        var loader = ISceneApplication.Registered!.SceneManager.GetAdditiveLoader(realScene, sceneTransition, cleanup ? removals : null);
        Debug($"starting additive loader {loader.Name}");
        loader.Start(ending => Finish(ending, marks), loadTimeout);
        while (!loader.State.IsDone())
        {
            Progress = (loader.Progress + done) / total;
            Debug(FormattableString.Invariant($"progress is {Progress} ({done}/{total}); loading progress is {loader.Progress}; yielding..."));
            yield return null;
        }
    }

    /// <summary>This component may have gone with its scene by now.</summary>
    private void Finish(TaskEnding ending, Marks marks)
    {
        if (ending.IsOk())
            Debug($"done proxy-loading of scene {realScene}: took {marks.RealSeconds} seconds real-time, {marks.GameSeconds} game time, {marks.Frames} frames");
        else CoreLogger.LogError(LoggerModules.SceneManager, $"failed to load scene {realScene}!");
        Progress = 1;
        Reactivate();
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.SceneManager, message);

    private static void Info(string message) => CoreLogger.LogInfo(LoggerModules.SceneManager, message);

    /// <summary>What has passed since it was made, for the log.</summary>
    private sealed class Marks
    {
        private readonly double _real = Time.RealNow, _game = Time.Now;
        private readonly long _frame = Time.FrameCount;

        public string RealSeconds => FormattableString.Invariant($"{Time.RealNow - _real:0.00}");

        public string GameSeconds => FormattableString.Invariant($"{Time.Now - _game:0.00}");

        public long Frames => Time.FrameCount - _frame;
    }
}
