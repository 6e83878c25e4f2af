/*
 * Turns the engine's focus, pause, quit and scene-load callbacks into events of the application
 * object. A nested relay, built when the application is created, listens to these events and
 * raises its own of the same names for those who hold only an IApplicationEvents. The one state
 * kept between callbacks is the beginning of a pause, which the resuming call needs to measure its
 * length.
 */
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// What the engine tells of the application as a whole. Others hear it from <see cref="ApplicationEvents"/>; one that fails keeps nobody
/// else from saving in time.
/// </summary>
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
        Guard.Raise(focused ? GainedFocus : LostFocus);
    }

    public override void OnAppPause(bool paused)
    {
        if (paused)
        {
            Info($"Game Paused at time {Time.RealNow:0.0}");
            // Noted before the handlers run, so the time they take to save counts as part of the
            // pause.
            _pauseStart = Time.RealNow;
            Guard.Raise(Paused);
            return;
        }
        // Subtracted as doubles and only then narrowed: a pause from 100.0 to 160.5 gives 60.5.
        var seconds = (float)(Time.RealNow - _pauseStart);
        Info($"Game Resumed at time {Time.RealNow:0.0}, after {seconds:0.0} seconds");
        Guard.Raise(Resumed, seconds);
        _pauseStart = 0;
    }

    public override void OnAppQuit()
    {
        Info($"application quit!");
        Guard.Raise(Quit);
    }

    public override void OnLevelLoaded(int buildIndex) => Guard.Raise(LevelLoaded, buildIndex);

    /// <summary>
    /// Takes a FormattableString so that numbers are written with a decimal point whatever the
    /// system's culture; a plain string doesn't convert to it, so even fixed texts need the $.
    /// </summary>
    private static void Info(FormattableString message) =>
        CoreLogger.LogInfo(LoggerModules.GameApplication, FormattableString.Invariant(message));

    private sealed class ApplicaitonEvents : IApplicationEvents
    {
        /// <summary>
        /// The lambdas read the relay's events when they fire, so a listener who subscribes after
        /// this constructor is heard too.
        /// </summary>
        public ApplicaitonEvents(GameApplication application)
        {
            application.GainedFocus += () => Guard.Raise(GainedFocus);
            application.LostFocus += () => Guard.Raise(LostFocus);
            application.Paused += () => Guard.Raise(Paused);
            application.Resumed += seconds => Guard.Raise(Resumed, seconds);
            application.Quit += () => Guard.Raise(Quit);
            application.LevelLoaded += buildIndex => Guard.Raise(LevelLoaded, buildIndex);
        }

        public event Action? GainedFocus;
        public event Action? LostFocus;
        public event Action? Paused;
        public event Action<float>? Resumed;
        public event Action? Quit;
        public event Action<int>? LevelLoaded;
    }
}
