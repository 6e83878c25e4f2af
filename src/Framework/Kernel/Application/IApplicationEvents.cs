namespace Zelvora.Kernel;

/// <summary>What happens to the application as a whole, for parts that are no components.</summary>
public interface IApplicationEvents
{
    event Action GainedFocus;
    event Action LostFocus;
    event Action Paused;

    /// <summary>Carries the seconds spent paused.</summary>
    event Action<float> Resumed;
    event Action Quit;

    /// <summary>A scene has been loaded; carries its build index.</summary>
    event Action<int> LevelLoaded;
}
