using Engine;

namespace Zelvora.Kernel;

/// <summary>What the framework folders hold. A folder for one kind of machine, or for one game, comes before the general one.</summary>
public static class FrameworkResources
{
    /// <summary>From the most specific folder to the most general.</summary>
    private static readonly string[] Folders = ["Desktop/LocalFramework", "LocalFramework", "Desktop/Framework", "Framework"];

    /// <summary>The first of that name in the framework folders.</summary>
    public static T? Load<T>(string name) where T : class => Find(name, Resources.TryLoad<T>);

    /// <summary>The same, whatever it is.</summary>
    public static object? Load(string name) => Find(name, Resources.TryLoadAny);

    /// <summary>All of that name, the most specific first.</summary>
    public static List<T> LoadAll<T>(string name) where T : class =>
        [.. Folders.Select(folder => Resources.TryLoad<T>($"{folder}/{name}")).OfType<T>()];

    private static T? Find<T>(string name, Func<string, T?> load) where T : class
    {
        for (var i = 0; i < Folders.Length; i++)
        {
            if (load($"{Folders[i]}/{name}") is { } found) return found;
            if (i + 1 < Folders.Length)
                CoreLogger.LogInfo(LoggerModules.GameApplication, $"resource {name} not found in {Folders[i]}, looking in {Folders[i + 1]}...");
        }
        CoreLogger.LogWarning(LoggerModules.GameApplication, $"resource {name} not found in framework paths!");
        return null;
    }
}
