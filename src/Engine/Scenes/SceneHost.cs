namespace Engine;

/// <summary>
/// Loads scenes by name or build index. A scene is a recipe that makes root objects; it runs anew at each load. What is asked
/// for in one frame takes effect at the start of the next.
/// </summary>
public static class SceneHost
{
    private static readonly List<(string Name, Action Recipe)> Known = [];
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<SceneOperation> Operations = [];

    /// <summary>What a scene's objects make in their last moments goes with it; two that always make each other anew must not hold it up for ever.</summary>
    private const int MostRounds = 8;

    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>Owner of new root objects: the scene loaded last by replacing, or one beside it that took over.</summary>
    public static Scene? Active { get; private set; }

    /// <summary>How often a scene has replaced the others.</summary>
    internal static int Changes { get; private set; }

    /// <summary>Raised after a scene's objects were created.</summary>
    public static event Action<Scene>? SceneLoaded;

    /// <summary>Registers a scene; the order gives the build indices. The recipe creates root objects and nothing else.</summary>
    public static void Register(string name, Action recipe)
    {
        var index = IndexOf(name);
        if (index >= 0) Known[index] = (name, recipe);
        else Known.Add((name, recipe));
    }

    public static bool Exists(string name) => IndexOf(name) >= 0;

    public static IEnumerable<string> Names => Known.Select(k => k.Name);

    public static SceneOperation? Load(int buildIndex)
    {
        if (buildIndex >= 0 && buildIndex < Known.Count) return Load(Known[buildIndex].Name);
        Log.Error($"There is no scene with the build index {buildIndex}");
        return null;
    }

    /// <summary>Asks for a scene, replacing all loaded ones or beside them. None when there is no such scene.</summary>
    public static SceneOperation? Load(string name, bool additive = false)
    {
        if (!Exists(name))
        {
            Log.Error($"There is no scene {name}");
            return null;
        }
        var operation = new SceneOperation(name, additive, unload: false);
        Operations.Add(operation);
        return operation;
    }

    /// <summary>None when refused, as for the only loaded scene.</summary>
    public static SceneOperation? Unload(string name)
    {
        if (LoadedScenes.Count < 2 || LoadedScenes.TrueForAll(s => s.Name != name)) return null;
        var operation = new SceneOperation(name, additive: false, unload: true);
        Operations.Add(operation);
        return operation;
    }

    internal static void ApplyAsked()
    {
        for (var i = 0; i < Operations.Count; i++)
        {
            var operation = Operations[i];
            if (operation.IsDone || operation.AskedAt >= Time.FrameCount) continue;
            operation.Progress = 0.9f;
            if (!operation.AllowActivation) continue;
            if (operation.IsUnload) UnloadNow(LoadedScenes.Find(s => s.Name == operation.SceneName));
            else LoadNow(operation);
            operation.Progress = 1;
            operation.IsDone = true;
        }
        Operations.RemoveAll(static o => o.IsDone);
    }

    private static void LoadNow(SceneOperation operation)
    {
        if (!operation.IsAdditive)
        {
            Changes++;
            for (var i = LoadedScenes.Count - 1; i >= 0; i--) UnloadNow(LoadedScenes[i]);
        }
        var index = IndexOf(operation.SceneName);
        var scene = new Scene(operation.SceneName, index);
        LoadedScenes.Add(scene);
        if (operation.BecomesActive || Active is null) Active = scene;
        Time.SceneStart = Time.Now;
        var roots = Recipes.RunScene(Known[index].Recipe, out var failed);
        scene.HasFailed = failed;
        if (!failed)
            foreach (var root in roots) SettingCheck.Run(root, scene.Name);
        foreach (var root in roots)
        {
            World.AddSleepingRoot(root);
            root.Scene = scene;
        }
        foreach (var root in roots) Activation.Start(root);
        scene.IsLoaded = true;
        World.Tell(c => c.OnLevelLoaded(index));
        Guard.Raise(SceneLoaded, scene);
    }

    private static void UnloadNow(Scene? scene)
    {
        if (scene is null) return;
        for (var round = 0; round < MostRounds && World.Roots.Where(r => r.Scene == scene).ToList() is { Count: > 0 } roots; round++)
            foreach (var root in roots) Destruction.Run(root);
        scene.IsLoaded = false;
        LoadedScenes.Remove(scene);
        if (Active == scene) Active = LoadedScenes.LastOrDefault();
    }

    private static int IndexOf(string name) => Known.FindIndex(k => k.Name == name);

    internal static void Reset()
    {
        Known.Clear();
        LoadedScenes.Clear();
        Operations.Clear();
        Active = null;
        SceneLoaded = null;
    }
}
