using Engine;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    /// <summary>Framework resources, from the most specific folder to the most general.</summary>
    private static readonly string[] Folders = ["Desktop/LocalFramework", "LocalFramework", "Desktop/Framework", "Framework"];

    /// <summary>The first of that name in the framework folders.</summary>
    public static T? LoadFrameworkResource<T>(string name) where T : class => FindFrameworkResource(name, Resources.TryLoad<T>);

    /// <summary>The same, whatever it is.</summary>
    public static object? LoadFrameworkResource(string name) => FindFrameworkResource(name, Resources.TryLoadAny);

    /// <summary>All of that name, the most specific first.</summary>
    public static List<T> LoadCascadingFrameworkResource<T>(string name) where T : class =>
        [.. Folders.Select(folder => Resources.TryLoad<T>($"{folder}/{name}")).OfType<T>()];

    private static T? FindFrameworkResource<T>(string name, Func<string, T?> load) where T : class
    {
        for (var i = 0; i < Folders.Length; i++)
        {
            if (load($"{Folders[i]}/{name}") is { } found) return found;
            if (i + 1 < Folders.Length) Info($"resource {name} not found in {Folders[i]}, looking in {Folders[i + 1]}...");
        }
        CoreLogger.LogWarning(LoggerModules.GameApplication, $"resource {name} not found in framework paths!");
        return null;
    }
}
