using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>The picture that covers a scene change.</summary>
public abstract class LumoSceneTransitionBase : Component
{
    public abstract IEnumerator TransitionInAsync();

    public abstract IEnumerator TransitionOutAsync();

    /// <summary>For whoever has no routine of his own.</summary>
    public RoutineHandle TransitionIn(Action? endAction = null) => StartRoutine(LumoWait.WaitForYield(TransitionInAsync(), endAction));

    /// <inheritdoc cref="TransitionIn"/>
    public RoutineHandle TransitionOut(Action? endAction = null) => StartRoutine(LumoWait.WaitForYield(TransitionOutAsync(), endAction));
}
