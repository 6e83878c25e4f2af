using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour of a scene object. The engine calls, in this order: <see cref="OnCreated"/> (once, at the first activation, inside
/// the call that makes the object), <see cref="OnActivated"/> (at every activation), <see cref="OnFirstFrame"/> (once, before the
/// first <see cref="OnFrame"/>), then every frame <see cref="OnFrame"/> and <see cref="OnAfterFrame"/>, and
/// <see cref="OnDeactivated"/> and <see cref="OnDestroyed"/> at the end. Constructors register nothing anywhere: templates run them too.
/// An override replaces the base's callback; call the base where it has one.
/// </summary>
public abstract class Component : EngineObject
{
    private bool _enabled = true;
    private List<Action>? _endings;

    internal ComponentState State { get; set; }

    /// <summary>It has given back what it had borrowed.</summary>
    internal bool HasEnded { get; set; }

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    public string Name => Object.Name;

    /// <summary>A component that is switched off gets no frames, pointer events, layout or drawing; its routines go on.</summary>
    [Setting]
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Object is { IsLive: true, IsDestroyed: false }) Activation.RefreshComponent(this);
        }
    }

    public bool IsActiveAndEnabled => !IsDestroyed && _enabled && Object.ActiveInHierarchy;

    /// <summary>An error ended its creation, its first frame or one of its routines. The log has it.</summary>
    public bool HasFailed { get; protected internal set; }

    public virtual void OnCreated() { }
    public virtual void OnActivated() { }
    public virtual void OnFirstFrame() { }
    public virtual void OnFrame() { }

    /// <summary>After every component's <see cref="OnFrame"/>, tweens, routines and animators: for what follows others.</summary>
    public virtual void OnAfterFrame() { }

    /// <summary>At the fixed step of <see cref="Time.FixedStep"/>, before <see cref="OnFrame"/>.</summary>
    public virtual void OnPhysicsStep() { }
    public virtual void OnDeactivated() { }
    public virtual void OnDestroyed() { }
    public virtual void OnAppFocus(bool focused) { }
    public virtual void OnAppPause(bool paused) { }

    /// <summary>The application ends; everything still exists.</summary>
    public virtual void OnAppQuit() { }
    public virtual void OnLevelLoaded(int buildIndex) { }

    /// <summary>
    /// Called once, after <see cref="OnDestroyed"/>, the newest first: for what this component borrowed and must give back, whoever
    /// derives from it and whatever they override. Whoever has ended already gives it back at once.
    /// </summary>
    public void AtEnd(Action ending)
    {
        if (HasEnded) Guard.Call(ending, static e => e());
        else (_endings ??= []).Add(ending);
    }

    internal void RunEndings()
    {
        HasEnded = true;
        if (_endings is not { } endings) return;
        _endings = null;
        for (var i = endings.Count - 1; i >= 0; i--) Guard.Call(endings[i], static e => e());
    }

    /// <summary>See <see cref="SceneObject.MakeReadyToDraw"/>.</summary>
    internal virtual void MakeReadyToDraw() { }

    /// <summary>Starts a routine of this component; its first step runs inside this call. Deactivating or destroying the object ends it for good.</summary>
    public RoutineHandle StartRoutine(IEnumerator steps, string? name = null) => RoutineScheduler.Start(this, steps, name);

    public void StopRoutine(RoutineHandle? handle) => RoutineScheduler.Stop(handle);

    public void StopRoutine(string name) => RoutineScheduler.Stop(this, name);

    public void StopAllRoutines() => RoutineScheduler.StopAll(this);

    public T? Get<T>() where T : class => Object.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    public override string ToString() => $"{Object?.Name}<{GetType().Name}>";
}
