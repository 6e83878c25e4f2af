using System.Collections;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>The application module that opens the store before anything needs it, and closes it last.</summary>
public sealed class GameDbInitializer : Module
{
    public GameDbInitializer() => loadingStage = -1;

    public GameDB GameDB { get; private set; } = null!;

    protected override IEnumerator ModuleInitializer()
    {
        GameDB = new GameDB(Host.Settings.DataFolder, Host.Settings.PackagedFolder);
        var settings = GameApplication.GetConfiguration("database");
        GameDB.InitDB(settings.ContainsKey("forceReset") && settings["forceReset"]);
        yield break;
    }

    /// <summary>What got this far can be gone back to.</summary>
    public override void StartModule() => GameApplication.InitDone += GameDB.BackUp;

    /// <summary>The machine may go to sleep, or off, right after this.</summary>
    public override void OnAppPause(bool paused)
    {
        if (paused) GameDB?.Flush();
    }

    public override void OnDestroyed() => GameDB?.Terminate();
}
