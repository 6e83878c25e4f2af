using System.Text;
using Engine;

namespace Game.Jobs;

/// <summary>What happens to jobs and tasks: for the log, and for a console that shows the last of it.</summary>
public static class TaskDebug
{
    private const int Longest = 100_000;

    private static readonly StringBuilder Content = new();

    static TaskDebug() => Host.OnReset(static () =>
    {
        Content.Clear();
        OnLogChange = null;
    });

    public static string content => Content.ToString();

    /// <summary>Set by the console that is open.</summary>
    public static Action? OnLogChange { get; set; }

    public static void Log(params ReadOnlySpan<object> values)
    {
        foreach (var value in values)
        {
            Engine.Log.Debug($"Tasks: {value}");
            Content.Append(value).Append('\n');
            if (Content.Length > Longest) Content.Remove(0, Longest / 2);
            OnLogChange?.Invoke();
        }
    }

    public static void Clear() => Content.Clear();
}
