/*
 * Turns the engine's callbacks on focus, pause, quit and level load into events. The overrides
 * raise the events of this object; the nested class subscribes to them in its constructor and
 * repeats each under the same name, so its listeners need to know only the interface. Pausing and
 * resuming share one field: the pause stores its time, the resume subtracts it.
 */
using Engine;

namespace Zelvora.Kernel;

/// <summary>What the engine tells of the application as a whole. Others hear it from <see cref="ApplicationEvents"/>.</summary>
public sealed partial class GameApplication
{
    private double _pauseStart;

    public event Action? GainedFocus;
    public event Action? LostFocus;
    public event Action? Paused;

    /// <summary>Carries the seconds spent paused.</summary>
    public event Action<float>? Resumed;
    public event Action? Quit;

    /// <summary>A scene has been loaded; carries its build index.</summary>
    public event Action<int>? LevelLoaded;

    public override void OnAppFocus(bool focused)
    {
        Info($"Game {(focused ? "gained" : "lost")} focus at time: {Time.RealNow:0.0}");
        (focused ? GainedFocus : LostFocus)?.Invoke();
    }

    public override void OnAppPause(bool paused)
    {
        if (paused)
        {
            Info($"Game Paused at time {Time.RealNow:0.0}");
            _pauseStart = Time.RealNow;
            Paused?.Invoke();
            return;
        }
        // Paused at 100.0 and resumed at 130.5 gives 30.5.
        var seconds = (float)(Time.RealNow - _pauseStart);
        Info($"Game Resumed at time {Time.RealNow:0.0}, after {seconds:0.0} seconds");
        Resumed?.Invoke(seconds);
        _pauseStart = 0;
    }

    public override void OnAppQuit()
    {
        Info($"application quit!");
        Quit?.Invoke();
    }

    public override void OnLevelLoaded(int buildIndex) => LevelLoaded?.Invoke(buildIndex);

    /// <summary>
    /// Takes a FormattableString so that the numbers are still unformatted here and get the same
    /// decimal point in every culture.
    /// </summary>
    private static void Info(FormattableString message) =>
        CoreLogger.LogInfo(LoggerModules.GameApplication, FormattableString.Invariant(message));

    private sealed class ApplicaitonEvents : IApplicationEvents
    {
        public ApplicaitonEvents(GameApplication application)
        {
            // Each lambda reads the event of this object only when it is raised, so listeners that
            // join after construction are heard too.
            application.GainedFocus += () => GainedFocus?.Invoke();
            application.LostFocus += () => LostFocus?.Invoke();
            application.Paused += () => Paused?.Invoke();
            application.Resumed += seconds => Resumed?.Invoke(seconds);
            application.Quit += () => Quit?.Invoke();
            application.LevelLoaded += buildIndex => LevelLoaded?.Invoke(buildIndex);
        }

        public event Action? GainedFocus;
        public event Action? LostFocus;
        public event Action? Paused;
        public event Action<float>? Resumed;
        public event Action? Quit;
        public event Action<int>? LevelLoaded;
    }
}
