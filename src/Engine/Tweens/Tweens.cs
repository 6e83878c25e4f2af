using System.Numerics;

namespace Engine;

/// <summary>
/// Movements that run by themselves. They go on while their object is inactive, end silently when it is destroyed, and several
/// may run on one property.
/// </summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];

    public static Tween Move(SceneObject o, Vector3 to, double seconds) =>
        Start(o, seconds, () => Between(o.Transform.Position, to, Vector3.Lerp, v => o.Transform.Position = v));

    public static Tween MoveX(SceneObject o, float to, double seconds) => MoveAxis(o, 0, to, seconds, local: false);

    public static Tween MoveY(SceneObject o, float to, double seconds) => MoveAxis(o, 1, to, seconds, local: false);

    public static Tween MoveZ(SceneObject o, float to, double seconds) => MoveAxis(o, 2, to, seconds, local: false);

    public static Tween MoveLocal(SceneObject o, Vector3 to, double seconds) =>
        Start(o, seconds, () => Between(o.Transform.LocalPosition, to, Vector3.Lerp, v => o.Transform.LocalPosition = v));

    public static Tween MoveLocalX(SceneObject o, float to, double seconds) => MoveAxis(o, 0, to, seconds, local: true);

    public static Tween MoveLocalY(SceneObject o, float to, double seconds) => MoveAxis(o, 1, to, seconds, local: true);

    public static Tween MoveLocalZ(SceneObject o, float to, double seconds) => MoveAxis(o, 2, to, seconds, local: true);

    private static Tween MoveAxis(SceneObject o, int axis, float to, double seconds, bool local) => Start(o, seconds, () =>
        Between(local ? o.Transform.LocalPosition[axis] : o.Transform.Position[axis], to, float.Lerp, v =>
        {
            // Others may move it along the other axes meanwhile.
            var place = local ? o.Transform.LocalPosition : o.Transform.Position;
            place[axis] = v;
            if (local) o.Transform.LocalPosition = place;
            else o.Transform.Position = place;
        }));

    public static Tween MoveAnchored(SceneObject o, Vector2 to, double seconds) =>
        Start(o, seconds, () => Between(o.Rect!.AnchoredPosition, to, Vector2.Lerp, v => o.Rect!.AnchoredPosition = v));

    /// <summary>From point to point at even speed, in the world or in the parent's space, with corners or in one soft curve.</summary>
    public static Tween MoveAlong(SceneObject o, IReadOnlyList<Vector3> points, double seconds, bool local = false, bool curved = false) => Start(o, seconds, () =>
    {
        var path = new TweenPath(curved ? TweenPath.Soften(points) : points);
        return local ? share => o.Transform.LocalPosition = path.At(share) : share => o.Transform.Position = path.At(share);
    });

    /// <summary>Along one Bezier curve with two guiding points.</summary>
    public static Tween MoveCurved(SceneObject o, Vector3 guide1, Vector3 guide2, Vector3 to, double seconds) => Start(o, seconds, () =>
    {
        var from = o.Transform.Position;
        return t =>
        {
            var u = 1 - t;
            o.Transform.Position = u * u * u * from + 3 * u * u * t * guide1 + 3 * u * t * t * guide2 + t * t * t * to;
        };
    });

    /// <summary>To Euler angles in the parent's space, each the shorter way.</summary>
    public static Tween RotateLocal(SceneObject o, Vector3 to, double seconds) => Start(o, seconds, () =>
        Between(o.Transform.LocalRotation, Angles.FromEuler(to), Quaternion.Slerp, v => o.Transform.LocalRotation = v));

    /// <summary>To Euler angles in the world, the shorter way.</summary>
    public static Tween Rotate(SceneObject o, Vector3 to, double seconds) => Start(o, seconds, () =>
        Between(o.Transform.Rotation, Angles.FromEuler(to), Quaternion.Slerp, v => o.Transform.Rotation = v));

    /// <summary>One Euler angle in the world, the shorter way; the others stay what they are when it begins.</summary>
    /// <param name="o">What turns.</param>
    /// <param name="axis">One of the units X, Y, Z.</param>
    /// <param name="to">In degrees.</param>
    /// <param name="seconds">How long.</param>
    public static Tween RotateAxis(SceneObject o, Vector3 axis, float to, double seconds) => Start(o, seconds, () =>
    {
        var from = o.Transform.Euler;
        var way = MathF.IEEERemainder(to - Vector3.Dot(from, axis), 360);
        return share => o.Transform.Euler = from + axis * way * share;
    });

    public static Tween Scale(SceneObject o, Vector3 to, double seconds) =>
        Start(o, seconds, () => Between(o.Transform.LocalScale, to, Vector3.Lerp, v => o.Transform.LocalScale = v));

    public static Tween Tint(IColored colored, Color to, double seconds) =>
        Start(colored as EngineObject, seconds, () => Between(colored.Color, to, Color.Lerp, v => colored.Color = v));

    public static Tween Fade(IColored colored, float alpha, double seconds) =>
        Start(colored as EngineObject, seconds, () => Between(colored.Color.A, alpha, float.Lerp, v => colored.Color = colored.Color.WithAlpha(v)));

    /// <summary>Any value; tied to an object when one is given.</summary>
    public static Tween Value(float from, float to, double seconds, Action<float> apply, EngineObject? owner = null) =>
        Start(owner, seconds, () => Between(from, to, float.Lerp, apply));

    /// <summary>Calls once after a delay, unless the owner is destroyed before.</summary>
    public static Tween Call(double delay, Action call, EngineObject? owner = null) =>
        Start(owner, 0, static () => static _ => { }).After(delay).OnComplete(call);

    public static void Cancel(int id)
    {
        foreach (var tween in Running)
            if (tween.Id == id) tween.Cancel();
    }

    /// <summary>Cancels all tweens of an object or component.</summary>
    public static void Cancel(EngineObject owner)
    {
        foreach (var tween in Running)
            if (tween.Owner == owner) tween.Cancel();
    }

    public static bool IsRunning(int id) => Running.Exists(t => t.Id == id && !t.IsEnded);

    private static Tween Start(EngineObject? owner, double seconds, Func<Action<float>> begin)
    {
        var tween = new Tween(owner, seconds, begin);
        Running.Add(tween);
        return tween;
    }

    private static Action<float> Between<T>(T from, T to, Func<T, T, float, T> mix, Action<T> apply) => share => apply(mix(from, to, share));

    internal static void Advance()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].MadeAt < Time.FrameCount) Running[i].Advance();
        Running.RemoveAll(static t => t.IsEnded);
    }

    internal static void Reset() => Running.Clear();
}
