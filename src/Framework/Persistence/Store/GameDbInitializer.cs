using System.Collections;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// The application module that opens the store before anything needs it, and closes it last. While the player's save can't be read the
/// start waits, with a picture (<see cref="WaitingPicture"/>) after some seconds: a new game would look as if everything were lost.
/// </summary>
public sealed class GameDbInitializer : Module
{
    /// <summary>The template, among the framework's resources, that is shown as long as the save is out of reach.</summary>
    public const string WaitingPicture = "SaveOutOfReach";

    /// <summary>Most locks are over before this time, and nobody needs to hear of them.</summary>
    private const double QuietSeconds = 4;

    /// <summary>After this time a disk that can't read won't do so any more.</summary>
    private const double PatienceSeconds = 12;

    private static readonly WaitRealSeconds BetweenTries = new(0.5);

    private SceneObject? _picture;

    public GameDbInitializer() => loadingStage = -1;

    public GameDB GameDB { get; private set; } = null!;

    /// <summary>The game's makers send configuration records to the server from here, and the store is the shipped database itself.</summary>
    internal static bool IsUploadScene => SceneHost.Active?.Name.Contains("Upload", StringComparison.Ordinal) == true;

    protected override IEnumerator ModuleInitializer()
    {
        Log.Info("GameDbInitializer - ModuleInitializer start --------------------------------------------1");
        GameDB = GameDB.Take(Host.Settings.DataFolder, Host.Settings.PackagedFolder);
        var settings = ConfigurationDocuments.Get("database");
        GameDB.DebugQueries = settings.Get("debugQueries", false);
        if (IsUploadScene && Host.Settings.IsAuthoring)
        {
            GameDB.InitLocalDB();
            TellEnd();
            yield break;
        }
        var forceReset = settings.Get("forceReset", false);
        if (forceReset) Log.Info("GameDB Forcing database reset by local config setting");
        var began = Time.RealNow;
        while (true)
        {
            // The first start writes the whole file, which takes seconds on a slow disk, and another program's lock is waited for.
            var hasWaited = Time.RealNow - began >= PatienceSeconds;
            var opening = FileWork.Do(() => TryOpen(forceReset, hasWaited));
            yield return FileWork.WaitFor(opening);
            if (opening.GetAwaiter().GetResult()) break;
            if (_picture is null && Time.RealNow - began >= QuietSeconds) ShowPicture();
            yield return BetweenTries;
        }
        if (_picture is not null) SceneObject.Destroy(_picture);
    }

    private bool TryOpen(bool forceReset, bool hasWaited)
    {
        try
        {
            if (!GameDB.FinishEarly() || forceReset) GameDB.InitDB(forceReset, hasWaited);
            TellEnd();
            return true;
        }
        catch (StoreOutOfReachException e)
        {
            Log.Warning($"GameDB - the save can't be read and the start waits for it: {e.Message}");
            return false;
        }
    }

    private static void TellEnd()
    {
        CoreLogger.LogDebug(nameof(GameDbInitializer), "done with Init");
        Log.Info("GameDbInitializer - ModuleInitializer end --------------------------------------------2");
    }

    private void ShowPicture()
    {
        if (FrameworkResources.Load<SceneObject>(WaitingPicture) is { } template) _picture = SceneObject.Instantiate(template);
    }

    /// <summary>What got this far can be gone back to.</summary>
    public override void StartModule() => IKernelApplication.Registered!.InitDone += GameDB.BackUp;

    /// <summary>The machine may go to sleep, or off, right after this.</summary>
    public override void OnAppPause(bool paused)
    {
        CoreLogger.LogDebug(nameof(GameDbInitializer), $"OnAppPause {paused}");
        if (paused) GameDB?.Flush();
    }

    public override void OnDestroyed() => GameDB?.Terminate();
}
