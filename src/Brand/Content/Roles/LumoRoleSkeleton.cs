/*
 * Indexes the active objects below a root by name, once, at construction, so bones that are added
 * or renamed later aren't found. A model is then joined to them by RebindModelBone, which swaps
 * the bones of its renderers for those of the same name here before it destroys the model's own.
 */
using Engine;

namespace Lumora.Content;

/// <summary>A person's bones by name, onto which the renderers of other models are moved.</summary>
internal sealed class LumoRoleSkeleton
{
    private readonly Dictionary<string, Transform> _bones = [];
    private readonly Component _owner;

    public LumoRoleSkeleton(SceneObject root, Component owner)
    {
        (Root, _owner) = (root, owner);
        InitBoneDic(root.Transform);
    }

    public SceneObject Root { get; }

    public Transform? GetBone(string name) => _bones.GetValueOrDefault(name);

    /// <summary>
    /// An inactive object is left out with all that is below it. Of two bones with one name the
    /// first met counts, yet the walk goes on below the second.
    /// </summary>
    private void InitBoneDic(Transform bone)
    {
        if (!bone.Object.ActiveSelf) return;
        if (!_bones.TryAdd(bone.Object.Name, bone)) Log.Error($"[{_owner}]->InitBoneDic: duplicate bone [{bone.Object.Name}] in {Root}");
        for (var i = 0; i < bone.ChildCount; i++) InitBoneDic(bone.Child(i));
    }

    /// <summary>The model's renderers then hang directly below it, and its own bones are gone.</summary>
    public void RebindModelBone(SceneObject model)
    {
        var renderers = model.GetAllInChildren<SkinnedRenderer>();
        if (renderers.Count == 0) Log.Error($"[{_owner}]->RebindModelBone: missing smrs for model {model}");
        foreach (var renderer in renderers)
        {
            RebindSmrBone(renderer);
            renderer.Transform.SetParent(model.Transform, ReparentMode.KeepLocalValues);
        }
        // Comes after the renderers are moved up, or those nested among the bones would go too.
        // Counting down, a removal shifts only children already visited.
        for (var i = model.ChildCount - 1; i >= 0; i--)
            if (model.Child(i).Get<SkinnedRenderer>() is null) SceneObject.DestroyNow(model.Child(i));
    }

    private void RebindSmrBone(SkinnedRenderer renderer)
    {
        renderer.RootBone = (renderer.RootBone is { } root ? GetBone(root.Object.Name) : null) ?? Root.Transform;
        // An unknown bone leaves null in its slot, so the others keep the indexes that the mesh's
        // weights use.
        renderer.Bones = Array.ConvertAll(renderer.Bones, old =>
        {
            var bone = old is null ? null : GetBone(old.Object.Name);
            if (bone is null) Log.Error($"[{_owner}]->RebindSmrBone: missing bone [{old?.Object.Name}] for {renderer.Name}");
            return bone;
        });
    }
}
