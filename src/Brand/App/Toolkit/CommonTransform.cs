using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Back to the parent's place, and finding things in the tree. A missing transform or object is left alone.</summary>
public static class CommonTransform
{
    public static void SetPositionZero(Transform? t)
    {
        if (t is not null) t.LocalPosition = Vector3.Zero;
    }

    public static void SetRotationZero(Transform? t)
    {
        if (t is not null) t.LocalEuler = Vector3.Zero;
    }

    /// <summary>Its own size, which is 1.</summary>
    public static void SetScaleZero(Transform? t)
    {
        if (t is not null) t.LocalScale = Vector3.One;
    }

    public static void SetTransformZero(Transform? t)
    {
        SetPositionZero(t);
        SetRotationZero(t);
        SetScaleZero(t);
    }

    /// <summary>The first one below with that name, active or not.</summary>
    public static SceneObject? GetChild(SceneObject? o, string name) => Alive(o) ? o.FindBelow(name) : null;

    /// <summary>"Root/Panel/Button".</summary>
    public static string GetSceneObjectPath(SceneObject o) => o.Parent is { } parent ? $"{GetSceneObjectPath(parent)}/{o.Name}" : o.Name;
}
