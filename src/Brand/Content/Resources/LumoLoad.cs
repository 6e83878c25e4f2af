/*
 * Gets a template, clones it and places the clone under a parent. Overloads that take a path
 * resolve it through Template and pass the result to their counterparts for templates, where
 * cloning and the choice of ReparentMode happen. A missing template gives null from Instantiate
 * but an empty object from InstantiateOrCreate, on which the component helpers of this class
 * build. InstantiateOrCreateAssets stands apart: it loads by type and places nothing.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Lumora.Content;

/// <summary>Loads templates by path and puts clones where they belong.</summary>
public static partial class LumoLoad
{
    /// <summary>
    /// Does nothing without an object; a missing parent is passed on as null.
    /// </summary>
    public static void SetParent(SceneObject? o, SceneObject? parent, TransStayOption option) =>
        o?.Transform.SetParent(parent?.Transform, ModeOf(option));

    public static void SetParent(Component? of, SceneObject? parent, TransStayOption option) => SetParent(of?.Object, parent, option);

    /// <summary>None when there is no template at the path.</summary>
    public static SceneObject? Instantiate(string? path, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) =>
        Instantiate(Template(path), parent, option);

    /// <summary>
    /// The attribute lets InstantiateOrCreate return this result as non-null once it has checked
    /// the template.
    /// </summary>
    [return: NotNullIfNotNull(nameof(template))]
    public static SceneObject? Instantiate(SceneObject? template, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) =>
        template is null ? null : SceneObject.Instantiate(template, parent, ModeOf(option));

    /// <summary>
    /// None can also mean that the clone was made but has no T.
    /// </summary>
    public static T? Instantiate<T>(string? path, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) where T : class =>
        Instantiate(path, parent, option)?.Get<T>();

    public static T? Instantiate<T>(SceneObject? template, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) where T : class =>
        Instantiate(template, parent, option)?.Get<T>();

    /// <summary>A clone of the template, or an empty object where there is none.</summary>
    public static SceneObject InstantiateOrCreate(string? path, SceneObject? parent = null, TransStayOption option = TransStayOption.Non) =>
        InstantiateOrCreate(Template(path), parent, option);

    /// <inheritdoc cref="InstantiateOrCreate(string?, SceneObject?, TransStayOption)"/>
    public static SceneObject InstantiateOrCreate(SceneObject? template, SceneObject? parent = null, TransStayOption option = TransStayOption.Non)
    {
        if (template is not null) return Instantiate(template, parent, option);
        var made = new SceneObject("Empty");
        // The new object starts without this parent, so World keeps the pose it was created with.
        SetParent(made, parent, option);
        return made;
    }

    /// <summary>A copy of a resource, to change. Those that nobody can change are shared.</summary>
    public static T? InstantiateOrCreateAssets<T>(string path) where T : class
    {
        var asset = ResourceManager.Load<T>(path);
        if (asset is null) Log.Error($"path is error or can not find \"{typeof(T).FullName}\" target");
        // The runtime type decides, not T: a Material asked for as object is still copied. A
        // failed load falls through to the last arm and returns null.
        return asset switch
        {
            SceneObject template => (T)(object)SceneObject.Instantiate(template),
            Material material => (T)(object)material.Copy(),
            Texture texture => (T)(object)texture.Copy(),
            AnimationController controller => (T)(object)controller.Copy(),
            _ => asset,
        };
    }

    /// <summary>
    /// An empty path counts as no template and is never looked up.
    /// </summary>
    private static SceneObject? Template(string? path) => string.IsNullOrEmpty(path) ? null : ResourceManager.Load<SceneObject>(path);

    /// <summary>
    /// Values outside the enum reset the local values, as Non does.
    /// </summary>
    private static ReparentMode ModeOf(TransStayOption option) => option switch
    {
        TransStayOption.Local => ReparentMode.KeepLocalValues,
        TransStayOption.World => ReparentMode.KeepWorldPose,
        _ => ReparentMode.ResetLocalValues,
    };
}
