namespace Engine;

/// <summary>
/// Templates written in C#: each recipe puts a sleeping tree of objects together, once per path while scenes ask for it;
/// <see cref="Resources.Load{T}"/> gives that tree and <see cref="SceneObject.Instantiate(SceneObject, SceneObject?, ReparentMode)"/> clones it.
/// Recipes may also make other resources (controllers, materials, settings records).
/// </summary>
public static class Recipes
{
    private static readonly Dictionary<string, Func<string, object>> ByPath = new(StringComparer.OrdinalIgnoreCase);
    private static readonly List<(string Start, Func<string, object?> Make)> ByStart = [];
    private static readonly Dictionary<string, object> Made = new(StringComparer.OrdinalIgnoreCase);
    private static List<SceneObject>? _sceneRoots;
    private static int _depth;

    /// <summary>True while a recipe runs: new objects then sleep.</summary>
    public static bool IsBuilding => _depth > 0;

    public static void Register(string path, Func<object> make) => ByPath[path] = _ => make();

    /// <summary>One recipe for all paths with this beginning; it gives none for a path it doesn't know.</summary>
    public static void RegisterAll(string pathStart, Func<string, object?> make) => ByStart.Add((pathStart, make));

    public static IEnumerable<string> Paths => ByPath.Keys;

    /// <summary>Everything made until the scope is disposed sleeps.</summary>
    public static BuildScope Build() => new(0);

    internal static object? Find(string path)
    {
        if (Made.TryGetValue(path, out var made) && (made is HeavyResource template ? template.Ask(SceneHost.Changes) : made) is { } alive) return alive;
        made = Aside(() =>
        {
            if (ByPath.TryGetValue(path, out var make)) return make(path);
            foreach (var (start, makeAny) in ByStart)
                if (path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && makeAny(path) is { } found) return found;
            return null;
        });
        if (made is not null) Made[path] = made is SceneObject ? new HeavyResource(made, SceneHost.Changes) : made;
        if (made is SceneObject tree) SettingCheck.Run(tree, path);
        return made;
    }

    /// <summary>With a template go its pictures. Those that the scene of now has asked for stay.</summary>
    internal static void ReleaseUnused()
    {
        foreach (var made in Made.Values)
            if (made is HeavyResource template) template.Release(unlessAskedIn: SceneHost.Changes);
    }

    /// <summary>Makes something that sleeps, also while a scene's recipe runs, which must not take the new objects for its own.</summary>
    internal static T Aside<T>(Func<T> make)
    {
        var outer = _sceneRoots;
        _sceneRoots = null;
        try
        {
            using (Build()) return make();
        }
        finally
        {
            _sceneRoots = outer;
        }
    }

    internal static List<SceneObject> RunScene(Action recipe, out bool failed)
    {
        failed = false;
        var outer = _sceneRoots;
        var roots = _sceneRoots = [];
        try
        {
            using (Build()) recipe();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            failed = true;
        }
        finally
        {
            _sceneRoots = outer;
        }
        return roots.FindAll(static r => r.Parent is null);
    }

    internal static void NoteNew(SceneObject o) => _sceneRoots?.Add(o);

    internal static void Reset()
    {
        ByPath.Clear();
        ByStart.Clear();
        Made.Clear();
        SettingCheck.Reset();
        _depth = 0;
    }

    public readonly ref struct BuildScope
    {
        internal BuildScope(int _) => _depth++;

        public void Dispose() => _depth--;
    }
}
