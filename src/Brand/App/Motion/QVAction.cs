using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Movements of scene objects, in game time: what moves, its goal, seconds, and an ease. Call <see cref="Stop"/> before a new one, or
/// two pull at the same property. For routines see the other part of this class.
/// </summary>
public static partial class QVAction
{
    public static void Move(SceneObject o, Vector3 end, float time, Ease ease = Ease.Linear) => Tweens.Move(o, end, time).With(ease);

    /// <summary>Softly through all points.</summary>
    public static void Move(SceneObject o, IReadOnlyList<Vector3> points, float time, Ease ease = Ease.Linear) =>
        Tweens.MoveAlong(o, points, time, curved: true).With(ease);

    public static void MoveX(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveX(o, end, time).With(ease);

    public static void MoveY(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveY(o, end, time).With(ease);

    public static void MoveZ(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveZ(o, end, time).With(ease);

    public static void MoveLocal(SceneObject o, Vector3 end, float time, Ease ease = Ease.Linear) => Tweens.MoveLocal(o, end, time).With(ease);

    public static void MoveLocalX(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveLocalX(o, end, time).With(ease);

    public static void MoveLocalY(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveLocalY(o, end, time).With(ease);

    public static void MoveLocalZ(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.MoveLocalZ(o, end, time).With(ease);

    /// <summary>Gives the tween, to change more of it.</summary>
    public static Tween ScaleTo(SceneObject o, Vector3 end, float time, Ease ease = Ease.Linear) => Tweens.Scale(o, end, time).With(ease);

    /// <summary>There and back until it is stopped.</summary>
    public static void ScalePingPongTo(SceneObject o, Vector3 end, float time, Ease ease = Ease.Linear) => ScaleTo(o, end, time, ease).PingPong();

    /// <summary>To Euler angles in the world.</summary>
    public static void RotateTo(SceneObject o, Vector3 end, float time, Ease ease = Ease.Linear) => Tweens.Rotate(o, end, time).With(ease);

    public static void RotateToX(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.RotateAxis(o, Vector3.UnitX, end, time).With(ease);

    public static void RotateToY(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.RotateAxis(o, Vector3.UnitY, end, time).With(ease);

    public static void RotateToZ(SceneObject o, float end, float time, Ease ease = Ease.Linear) => Tweens.RotateAxis(o, Vector3.UnitZ, end, time).With(ease);

    /// <summary>The colour of its picture, else of its text, else of its model.</summary>
    public static void Color(SceneObject o, Color end, float time, Ease ease = Ease.Linear)
    {
        if (ColoredOf(o) is { } colored) Tweens.Tint(colored, end, time).With(ease);
    }

    /// <summary>Ends all tweens of the object and of its components where they stand, without their completion.</summary>
    public static void Stop(SceneObject o)
    {
        Tweens.Cancel(o);
        foreach (var component in o.Components) Tweens.Cancel(component);
    }

    internal static IColored? ColoredOf(SceneObject o) => o.Get<Image>() ?? (IColored?)o.Get<Text>() ?? o.Get<Renderer>();
}
