/*
 * Starts up to three independent tweens on one object, for position, rotation and scale, each with
 * its own switch, end value, duration, easing and loop count. A forced start value is written
 * before its tween is created, so that the change runs from there. The settings are read only in
 * the first frame, so changing them later has no effect.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Moves, turns and scales an object once, from its first frame on; each only when its switch is on.</summary>
public sealed class UIAutoTransform : Component
{
    /// <summary>Its own object when there is none.</summary>
    [Setting] public SceneObject? tweenTarget;

    /// <summary>
    /// Without forceStartPos, startPos is ignored and the move begins wherever the object is.
    /// </summary>
    [Setting] public bool changePos, forceStartPos;
    /// <summary>
    /// Chooses the space of both startPos and endPos: relative to the parent when true, the scene's
    /// when false.
    /// </summary>
    [Setting] public bool isLocalPos = true;
    [Setting] public Vector3 startPos, endPos;
    [Setting] public float posTime = 1;
    [Setting] public Ease posTweenType = Ease.Linear;

    /// <summary>How many ways there and back; 1 goes there once, 0 never ends.</summary>
    [Setting] public int posLoopType = 1;

    [Setting] public bool changeEulr, forceStartEulr;
    [Setting] public bool isLocalEulr = true;
    [Setting] public Vector3 startEulr, endEulr;
    [Setting] public float eulrTime = 1;
    [Setting] public Ease eulrTweenType = Ease.Linear;
    [Setting] public int eulrLoopType = 1;

    /// <summary>
    /// Both scales are zero by default, so changeScale without an endScale shrinks the object to
    /// nothing.
    /// </summary>
    [Setting] public bool changeScale, forceStartScale;
    [Setting] public Vector3 startScale, endScale;
    [Setting] public float scaleTime = 1;
    [Setting] public Ease scaleTweenType = Ease.Linear;
    [Setting] public int scaleLoopType = 1;

    public override void OnFirstFrame()
    {
        var target = tweenTarget ?? Object;
        if (changePos) Move(target);
        if (changeEulr) Turn(target);
        if (!changeScale) return;
        if (forceStartScale) target.Transform.LocalScale = startScale;
        Tweens.Scale(target, endScale, scaleTime).With(scaleTweenType).PingPong(scaleLoopType);
    }

    private void Move(SceneObject target)
    {
        if (forceStartPos && isLocalPos) target.Transform.LocalPosition = startPos;
        else if (forceStartPos) target.Transform.Position = startPos;
        var tween = isLocalPos ? Tweens.MoveLocal(target, endPos, posTime) : Tweens.Move(target, endPos, posTime);
        tween.With(posTweenType).PingPong(posLoopType);
    }

    private void Turn(SceneObject target)
    {
        if (forceStartEulr && isLocalEulr) target.Transform.LocalEuler = startEulr;
        else if (forceStartEulr) target.Transform.Euler = startEulr;
        var tween = isLocalEulr ? Tweens.RotateLocal(target, endEulr, eulrTime) : Tweens.Rotate(target, endEulr, eulrTime);
        tween.With(eulrTweenType).PingPong(eulrLoopType);
    }
}
