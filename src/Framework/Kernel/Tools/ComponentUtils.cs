using Engine;

namespace Zelvora.Kernel;

public static class ComponentUtils
{
    /// <summary>A component on a new object of its own.</summary>
    /// <param name="dontDestroy">Keeps it when scenes are replaced.</param>
    /// <param name="name">Of the object; by default that of the class.</param>
    public static T CreateComponentObject<T>(bool dontDestroy, string name = "") where T : Component, new()
    {
        var o = new SceneObject(name.Length == 0 ? typeof(T).Name : name);
        if (dontDestroy) o.KeepAcrossScenes();
        return o.Add<T>();
    }
}
