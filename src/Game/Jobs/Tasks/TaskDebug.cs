using Engine;

namespace Game.Jobs;

/// <summary>What happens to jobs and tasks, for the log.</summary>
public static class TaskDebug
{
    public static void Log(string message) => Engine.Log.Debug($"Tasks: {message}");
}
