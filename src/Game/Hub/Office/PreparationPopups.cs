using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>The preparations that are done in the office; each registers how it opens.</summary>
public static class PreparationPopups
{
    private static readonly Dictionary<TaskType, Action<SceneObject, Action<bool>>> Openers = [];

    static PreparationPopups() => Host.OnReset(Openers.Clear);

    /// <param name="open">Gets the parent and whom to tell of the end: true when OK was pressed.</param>
    public static void Register(TaskType type, Action<SceneObject, Action<bool>> open) => Openers[type] = open;

    public static bool Create(TaskType type, SceneObject parent, Action<bool> closed)
    {
        if (!Openers.TryGetValue(type, out var open)) return false;
        open(parent, closed);
        return true;
    }
}
