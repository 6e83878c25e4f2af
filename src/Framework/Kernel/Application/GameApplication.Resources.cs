using Engine;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    /// <summary>Framework resources, from the most specific folder to the most general.</summary>
    private static readonly string[] Folders = ["Desktop/LocalFramework", "LocalFramework", "Desktop/Framework", "Framework"];

    /// <summary>The first of that name in the framework folders.</summary>
    public static T? LoadFrameworkResource<T>(string name) where T : class
    {
        foreach (var folder in Folders)
            if (Resources.TryLoad<T>($"{folder}/{name}") is { } found) return found;
        CoreLogger.LogWarning(LoggerModules.GameApplication, $"resource {name} not found in framework paths!");
        return null;
    }

    /// <summary>All of that name, the most specific first.</summary>
    public static List<T> LoadCascadingFrameworkResource<T>(string name) where T : class =>
        [.. Folders.Select(folder => Resources.TryLoad<T>($"{folder}/{name}")).OfType<T>()];
}
