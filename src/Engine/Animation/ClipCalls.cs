using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Finds the methods that clips call by name.</summary>
internal static class ClipCalls
{
    private static readonly ConcurrentDictionary<(Type, string), MethodInfo?> Known = new();

    public static void Run(SceneObject o, ClipEvent e)
    {
        foreach (var component in o.Components.ToArray())
        {
            var method = Known.GetOrAdd((component.GetType(), e.Method), static key => key.Item1.GetMethod(key.Item2));
            if (method is null) continue;
            Guard.Call((component, method, e), static c => c.method.Invoke(c.component, c.method.GetParameters().Length == 0 ? [] : [c.e.Text]));
            return;
        }
        Log.Warning($"No component of {o.Name} has the method {e.Method} that its clip calls");
    }
}
