using System.Numerics;
using Engine;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

/// <summary>
/// Keeps instances of templates for the next use, on the application object. A free one is inactive below the pool's object, which ends
/// its routines: a pooled view starts them again in <see cref="Component.OnActivated"/>. A template is pooled once it was allocated or added.
/// </summary>
public sealed class ObjectPool : Component
{
    /// <summary>The free ones of each template, the one released longest ago first.</summary>
    private readonly Dictionary<SceneObject, Queue<SceneObject>> _poolDictionary = [];

    /// <summary>What is handed out, with its template.</summary>
    private readonly Dictionary<SceneObject, SceneObject> _allocatedDictionary = [];

    private readonly Dictionary<string, SceneObject> _templatePathDictionary = [];

    /// <summary>Makes instances ahead of need.</summary>
    public void AddToPool(SceneObject template, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var instance = SceneObject.Instantiate(template, Object);
            _allocatedDictionary.Add(instance, template);
            Release(instance);
        }
    }

    public void AddToPool(string templatePath, int count)
    {
        if (Load(templatePath) is { } template) AddToPool(template, count);
    }

    public bool IsInPool(SceneObject template) => _poolDictionary.ContainsKey(template);

    public bool IsInPool(string templatePath) => _templatePathDictionary.TryGetValue(templatePath, out var template) && IsInPool(template);

    /// <summary>An active instance, below the pool's object until its user moves it; none when there is no such template.</summary>
    public SceneObject? Allocate(string templatePath) =>
        (_templatePathDictionary.GetValueOrDefault(templatePath) ?? Load(templatePath)) is { } template ? Allocate(template) : null;

    /// <inheritdoc cref="Allocate(string)"/>
    public SceneObject Allocate(SceneObject template) => HandOut(TakeFree(template) ?? SceneObject.Instantiate(template, Object), template);

    /// <summary>Places it in the world before it becomes active.</summary>
    public SceneObject Allocate(SceneObject template, Vector3 position, Quaternion rotation)
    {
        if (TakeFree(template) is not { } instance)
            return HandOut(SceneObject.Instantiate(template, position, rotation, Object), template);
        (instance.Transform.Position, instance.Transform.Rotation) = (position, rotation);
        return HandOut(instance, template);
    }

    public bool IsInstanceAllocated(SceneObject instance) => _allocatedDictionary.ContainsKey(instance);

    /// <summary>Takes an instance back. What the pool doesn't know is destroyed; what is free already stays as it is.</summary>
    public void Release(SceneObject instance)
    {
        if (!_allocatedDictionary.Remove(instance, out var template))
        {
            if (!IsFree(instance)) SceneObject.Destroy(instance);
            return;
        }
        if (IsEnding(instance)) return;
        instance.SetActive(false);
        instance.Transform.SetParent(Transform, ReparentMode.KeepLocalValues);
        FreeOf(template).Enqueue(instance);
    }

    /// <summary>Destroys the free ones of a template; those handed out are destroyed when they come back.</summary>
    public void RemoveFromPool(SceneObject template)
    {
        foreach (var (instance, source) in _allocatedDictionary)
            if (source == template) _allocatedDictionary.Remove(instance);
        foreach (var (path, source) in _templatePathDictionary)
            if (source == template) _templatePathDictionary.Remove(path);
        if (_poolDictionary.Remove(template, out var free)) DestroyAll(free);
    }

    public void RemoveFromPool(string templatePath)
    {
        if (_templatePathDictionary.TryGetValue(templatePath, out var template)) RemoveFromPool(template);
    }

    /// <summary>Destroys everything that the pool made, also what is in use.</summary>
    public void RemoveFromPoolAll()
    {
        foreach (var free in _poolDictionary.Values) DestroyAll(free);
        DestroyAll(_allocatedDictionary.Keys.Reverse());
        _poolDictionary.Clear();
        _allocatedDictionary.Clear();
        _templatePathDictionary.Clear();
    }

    public void DebugPrint()
    {
        Log.Info("============DebugPrint");
        foreach (var (template, free) in _poolDictionary) Log.Info($"========={template} {free.Count}");
    }

    private SceneObject? Load(string templatePath)
    {
        if (Get<ISceneApplication>()!.AssetManager.GetResource<SceneObject>(templatePath) is not { } template) return null;
        return _templatePathDictionary[templatePath] = template;
    }

    private SceneObject? TakeFree(SceneObject template)
    {
        var free = FreeOf(template);
        while (free.TryDequeue(out var instance))
            if (!IsEnding(instance)) return instance;
        ForgetDestroyed();
        return null;
    }

    private SceneObject HandOut(SceneObject instance, SceneObject template)
    {
        _allocatedDictionary[instance] = template;
        instance.SetActive(true);
        return instance;
    }

    private Queue<SceneObject> FreeOf(SceneObject template)
    {
        if (!_poolDictionary.TryGetValue(template, out var free)) _poolDictionary.Add(template, free = new Queue<SceneObject>());
        return free;
    }

    private bool IsFree(SceneObject instance) => _poolDictionary.Values.Any(free => free.Contains(instance));

    /// <summary>What went with its scene never comes back; looked for whenever a new one must be made.</summary>
    private void ForgetDestroyed()
    {
        foreach (var instance in _allocatedDictionary.Keys)
            if (instance.IsDestroyed) _allocatedDictionary.Remove(instance);
    }

    /// <summary>Its components may have been told already that they end, so it can't be used again.</summary>
    private static bool IsEnding(SceneObject instance)
    {
        for (var at = instance; at is not null; at = at.Parent)
            if (at.IsDestroyed || at.IsLeaving) return true;
        return false;
    }

    private static void DestroyAll(IEnumerable<SceneObject> instances)
    {
        foreach (var instance in instances) SceneObject.Destroy(instance);
    }
}
