using Engine;

namespace Zelvora.Contexts;

/// <summary>
/// Groups of bindings of the game context live with the code that owns the bound classes. The layers add theirs before the
/// application starts, in their order.
/// </summary>
public static class ContextBindings
{
    private static readonly List<Action<GameContext>> GameGroups = [];

    static ContextBindings() => Host.OnReset(GameGroups.Clear);

    public static void AddToGame(Action<GameContext> bind) => GameGroups.Add(bind);

    internal static void Apply(GameContext context)
    {
        foreach (var bind in GameGroups) bind(context);
    }
}
