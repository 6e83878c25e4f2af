using Engine;

namespace Lumora.Content;

/// <summary>Loads templates by path and puts clones where they belong.</summary>
public static class LumoLoad
{
    public static void SetParent(SceneObject? o, SceneObject? parent, TransStayOption option) =>
        o?.Transform.SetParent(parent?.Transform, ModeOf(option));

    /// <summary>None when there is no template at the path.</summary>
    public static SceneObject? Instantiate(string? path, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) =>
        string.IsNullOrEmpty(path) || ResourceManager.Load<SceneObject>(path) is not { } template ? null : Instantiate(template, parent, option);

    public static SceneObject Instantiate(SceneObject template, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) =>
        SceneObject.Instantiate(template, parent, ModeOf(option));

    public static T? Instantiate<T>(string? path, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) where T : class =>
        Instantiate(path, parent, option)?.Get<T>();

    /// <summary>A clone of the template, or a new object where there is none, with the component added when missing.</summary>
    public static Component InstantiateOrCreate(Type type, string? path, SceneObject? parent, TransStayOption option)
    {
        var o = Instantiate(path, parent, option) ?? new SceneObject(type.Name, parent);
        return o.Get(type) ?? o.Add(type);
    }

    public static T InstantiateOrCreate<T>(string? path, SceneObject? parent, TransStayOption option) where T : Component =>
        (T)InstantiateOrCreate(typeof(T), path, parent, option);

    private static ReparentMode ModeOf(TransStayOption option) => option switch
    {
        TransStayOption.Local => ReparentMode.KeepLocalValues,
        TransStayOption.World => ReparentMode.KeepWorldPose,
        _ => ReparentMode.ResetLocalValues,
    };
}
