using Engine;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    /// <summary>Framework resources, from the most specific folder to the most general.</summary>
    private static readonly string[] Folders = ["Desktop/LocalFramework", "LocalFramework", "Desktop/Framework", "Framework"];

    /// <summary>The first of that name in the framework folders.</summary>
    public static T? LoadFrameworkResource<T>(string name) where T : class
    {
        for (var i = 0; i < Folders.Length; i++)
        {
            if (Resources.TryLoad<T>($"{Folders[i]}/{name}") is { } found) return found;
            if (i + 1 < Folders.Length) Info($"resource {name} not found in {Folders[i]}, looking in {Folders[i + 1]}...");
        }
        CoreLogger.LogWarning(LoggerModules.GameApplication, $"resource {name} not found in framework paths!");
        return null;
    }

    /// <inheritdoc cref="LoadFrameworkResource{T}"/>
    public static object? LoadFrameworkResource(string name) => LoadFrameworkResource<object>(name);

    /// <summary>All of that name, the most specific first.</summary>
    public static List<T> LoadCascadingFrameworkResource<T>(string name) where T : class =>
        [.. Folders.Select(folder => Resources.TryLoad<T>($"{folder}/{name}")).OfType<T>()];
}
