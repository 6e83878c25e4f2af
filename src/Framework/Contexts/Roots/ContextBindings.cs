using Engine;

namespace Zelvora.Contexts;

/// <summary>
/// Groups of bindings live with the code that owns the bound classes. The framework's own come first; upper layers add theirs
/// before the application starts, in their order.
/// </summary>
public static class ContextBindings
{
    private static readonly List<Action<MainContext>> MainGroups = [];
    private static readonly List<Action<GameContext>> GameGroups = [];

    static ContextBindings() => Host.OnReset(static () =>
    {
        MainGroups.Clear();
        GameGroups.Clear();
    });

    public static void AddToMain(Action<MainContext> bind) => MainGroups.Add(bind);

    public static void AddToGame(Action<GameContext> bind) => GameGroups.Add(bind);

    internal static void Apply(MainContext context)
    {
        foreach (var bind in MainGroups) bind(context);
    }

    internal static void Apply(GameContext context)
    {
        foreach (var bind in GameGroups) bind(context);
    }
}
