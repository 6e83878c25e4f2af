using System.Collections;
using System.Numerics;

namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Seconds. Two or three such pieces fit into a frame.</summary>
    private const double NoticeableWork = 0.004;

    /// <summary>
    /// Clones a template or a live object with all below it. When this returns, the creation callbacks of every active
    /// component in the clone have run.
    /// </summary>
    public static SceneObject Instantiate(SceneObject source, SceneObject? parent = null, ReparentMode mode = ReparentMode.KeepLocalValues)
    {
        var clone = Cloner.Clone(source);
        if (Recipes.IsBuilding)
        {
            if (parent is not null) clone.Transform.SetParent(parent.Transform, mode);
            return clone;
        }
        World.Enter(clone, parent, mode);
        return clone;
    }

    public static SceneObject Instantiate(SceneObject source, Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var clone = Cloner.Clone(source);
        clone.Transform.LocalPosition = position;
        clone.Transform.LocalRotation = rotation;
        World.Enter(clone, parent, ReparentMode.KeepWorldPose);
        return clone;
    }

    /// <summary>Clones the object of a component and gives the same component of the clone.</summary>
    public static T Instantiate<T>(T source, SceneObject? parent = null) where T : Component
    {
        var index = source.Object.ComponentList.IndexOf(source);
        return (T)Instantiate(source.Object, parent).ComponentList[index];
    }

    /// <summary>
    /// Brings the meshes, pictures and letters of this tree to the graphics processor now, so that nothing stutters when it first
    /// shows. Works on sleeping templates and inactive objects, too.
    /// </summary>
    public void MakeReadyToDraw()
    {
        foreach (var component in GetAllInChildren<Component>(includeInactive: true)) component.MakeReadyToDraw();
    }

    /// <summary>A routine that does the same while somebody watches: what takes long in this tree has a frame for itself.</summary>
    public IEnumerator GetReadyToDraw()
    {
        foreach (var component in GetAllInChildren<Component>(includeInactive: true))
        {
            var began = Time.RealNow;
            if (Alive(component)) component.MakeReadyToDraw();
            if (Time.RealNow - began > NoticeableWork) yield return null;
        }
    }

    /// <summary>Destroys an object or a component at this frame's next destruction step; a component leaves its object alive.</summary>
    public static void Destroy(EngineObject? target) => Destruction.Ask(target);

    /// <summary>Destroys at once; for what must be gone before the next statement.</summary>
    public static void DestroyNow(EngineObject? target) => Destruction.Run(target);
}
