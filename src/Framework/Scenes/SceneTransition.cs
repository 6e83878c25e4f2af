using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Covers a change of scenes. It is a template: for each change a loader hangs a copy below the current <see cref="SceneController"/>, whose
/// exit step it is. The copy covers the old scene, survives it, reveals the new one and destroys itself. This base only keeps the
/// time; its heirs draw.
/// </summary>
public class SceneTransition : SceneExit
{
    public enum Stage
    {
        Inactive = 0,
        Out = 1,

        /// <summary>Covered; the new scene isn't there yet.</summary>
        Limbo = 2,
        In = 3,
        Done = 4,
    }

    /// <summary>Seconds; a scene that is there earlier ends the way out.</summary>
    [Setting] public float transitionOutMinimalDuration;

    [Setting] public float transitionInMinimalDuration = 3;

    /// <summary>By default that of the class.</summary>
    [Setting] public string transitionName = "";

    protected Stage _stage;

    /// <summary>Game time: the beginning of this phase, and the last step.</summary>
    protected double _transitionStartTime, _now;

    /// <summary>How much is covered, 0 to 1.</summary>
    protected float _progress;

    private bool _outDone, _inDone;

    public event Action<SceneTransition>? StartTransitionIn;

    public event Action<SceneTransition>? EndTransitionIn;

    public event Action<SceneTransition>? StartTransitionOut;

    /// <summary>Not raised when the new scene ends the way out.</summary>
    public event Action<SceneTransition>? EndTransitionOut;

    /// <summary>A routine that ends when the old scene is covered.</summary>
    public Func<IEnumerator> WaitForFadeout => () => RoutineFactory.WaitOnCondition(() => _outDone);

    /// <summary>A routine that ends when the new scene is revealed.</summary>
    public Func<IEnumerator> WaitForFadein => () => RoutineFactory.WaitOnCondition(() => _inDone);

    internal bool IsActivated => _stage != Stage.Inactive;

    internal bool IsRevealing => _stage is Stage.In or Stage.Done;

    public override void OnCreated()
    {
        if (transitionName.Length == 0) transitionName = GetType().Name;
    }

    /// <summary>From the engine, for every scene.</summary>
    public override void OnLevelLoaded(int buildIndex)
    {
        Info("Received Level Loaded event - stopping fade out if still running");
        if (_stage == Stage.Inactive) return;
        _stage = Stage.In;
        if (!_outDone)
        {
            StopRoutine(nameof(TransitionOut));
            _outDone = true;
        }
        StartRoutine(TransitionIn(), nameof(TransitionIn));
    }

    protected override void OnActivate()
    {
        Debugger.Assert(_stage == Stage.Inactive, "Activated twice!");
        _now = Time.Now;
        CoreLogger.LogDebug(LoggerModules.SceneManager, $"{Name} activated!");
        _stage = Stage.Out;
        StartRoutine(TransitionOut(), nameof(TransitionOut));
    }

    protected virtual void OnStartTransitionIn() { }

    protected virtual void OnEndTransitionIn() { }

    protected virtual void OnStartTransitionOut() { }

    protected virtual void OnEndTransitionOut() { }

    /// <summary>Leaves the scene that it covers, and so outlives it.</summary>
    internal void Detach()
    {
        if (Object.Parent is not null) Transform.SetParent(null);
        Object.KeepAcrossScenes();
    }

    private IEnumerator TransitionOut()
    {
        Info("starting transition out...");
        Guard.Raise(StartTransitionOut, this);
        Guard.Call(this, static t => t.OnStartTransitionOut());
        for (Begin(); _stage == Stage.Out && Elapsed < transitionOutMinimalDuration; _now = Time.Now)
        {
            HandleOut(Elapsed);
            yield return null;
        }
        Info($"breaking from transition out - {(_stage == Stage.Out ? "timeout" : "stage changed")}...");
        _stage = Stage.Limbo;
        Info("ending transition out...");
        Guard.Raise(EndTransitionOut, this);
        Guard.Call(this, static t => t.OnEndTransitionOut());
        Info("transition out ended");
        Detach();
        _outDone = true;
        yield return null;
        _done = true;
    }

    private IEnumerator TransitionIn()
    {
        Info("staring transition in...");
        Guard.Raise(StartTransitionIn, this);
        Guard.Call(this, static t => t.OnStartTransitionIn());
        Info("transition in started");
        for (Begin(); Elapsed < transitionInMinimalDuration; _now = Time.Now)
        {
            HandleIn(Elapsed);
            yield return null;
        }
        _stage = Stage.Done;
        Info("ending transition in...");
        Guard.Raise(EndTransitionIn, this);
        Guard.Call(this, static t => t.OnEndTransitionIn());
        Info("transition in ended");
        _inDone = true;
        yield return null;
        SceneObject.Destroy(Object);
    }

    private float Elapsed => (float)(_now - _transitionStartTime);

    private void Begin() => _transitionStartTime = _now = Time.Now;

    private void HandleOut(float elapsedTime) => _progress = Math.Clamp(elapsedTime / transitionOutMinimalDuration, 0, 1);

    private void HandleIn(float elapsedTime) => _progress = 1 - Math.Clamp(elapsedTime / transitionInMinimalDuration, 0, 1);

    private static void Info(string message) => CoreLogger.LogInfo(LoggerModules.SceneManager, message);
}
