using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Hides objects of the scene from its first frame on; it can show them again at its end.</summary>
public class ObjectHider : Component
{
    [Setting] public string[]? deactivateByName;

    [Setting] public string[]? deactivateByTag;

    [Setting] public bool deactivate = true;

    [Setting] public bool reactivate;

    private List<SceneObject> _deactivations = [];

    public override void OnFirstFrame() => Deactivate();

    public override void OnDestroyed() => Reactivate();

    /// <summary>The first active object of each name, then all active ones with the tags.</summary>
    public IEnumerable<SceneObject> GetDeactivations()
    {
        foreach (var name in deactivateByName ?? [])
            if (SceneObject.Find(name) is { } found) yield return found;
        var tagged = new List<SceneObject>();
        foreach (var tag in deactivateByTag ?? [])
            foreach (var root in World.Roots) Collect(root, tag, tagged);
        foreach (var found in tagged) yield return found;
    }

    public void Deactivate()
    {
        if (!deactivate) return;
        _deactivations = [.. GetDeactivations()];
        foreach (var hidden in _deactivations)
        {
            CoreLogger.LogInfo(LoggerModules.SceneManager, $"SceneLoader deactivating {hidden.Name}");
            hidden.SetActive(false);
        }
    }

    /// <summary>What went with its scene in the meantime is left out.</summary>
    public void Reactivate()
    {
        if (!reactivate) return;
        foreach (var hidden in _deactivations)
        {
            if (!Alive(hidden)) continue;
            CoreLogger.LogInfo(LoggerModules.SceneManager, $"SceneLoader reactivating {hidden.Name}");
            hidden.SetActive(true);
        }
    }

    /// <summary>An object without a tag has no tag that could be asked for.</summary>
    private static void Collect(SceneObject at, string tag, List<SceneObject> found)
    {
        if (tag.Length == 0 || !at.ActiveInHierarchy) return;
        if (at.Tag == tag) found.Add(at);
        for (var i = 0; i < at.ChildCount; i++) Collect(at.Child(i), tag, found);
    }
}
