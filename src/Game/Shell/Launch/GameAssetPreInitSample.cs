using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>
/// Reads the resource catalogue and opens what it lists, before the game starts. Without the catalogue the game can't start; of what
/// else fails it tells a line and goes on. A picture without bar or text does, too.
/// </summary>
public sealed class GameAssetPreInitSample : Component, IApplicationPreInit, IService
{
    /// <summary>Shares of the bar.</summary>
    private const float Catalogue = 0.1f, Locations = 0.6f, Bundles = 0.3f;

    [Setting] public Image? _loadingBar;
    [Setting] public Text? _loadingInfo;

    public event Action<bool> Done = static _ => { };

    public void Init()
    {
        // What fails here is told in letters, before the main controller brings any.
        LumoLanguageSetting.LoadLanguage();
        StartRoutine(InitAsync());
    }

    /// <summary>For a start that prepares the content as a service. The task fails when the game can't start.</summary>
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(Prepare);

    private IEnumerator Prepare()
    {
        var isReady = false;
        void Note(bool isGood) => isReady = isGood;
        Done += Note;
        var steps = InitAsync();
        while (steps.MoveNext()) yield return steps.Current;
        Done -= Note;
        if (!isReady) throw new InvalidDataException("The game's content can't be read");
    }

    private IEnumerator InitAsync()
    {
        using var steps = Load().GetEnumerator();
        while (TryStep(steps) is { } isGood)
        {
            if (!isGood)
            {
                Done(false);
                yield break;
            }
            yield return null;
        }
        Done(true);
    }

    /// <summary>False when the start can't go on, none when all is loaded.</summary>
    private bool? TryStep(IEnumerator<bool> steps)
    {
        try
        {
            return steps.MoveNext() ? steps.Current : null;
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            return false;
        }
    }

    private IEnumerable<bool> Load()
    {
        var assets = GameAssetHelperSample.Instance;
        var reading = new RoutineSteps(assets.Init(), this);
        while (reading.Advance()) yield return true;
        // A game without clothes can't begin either.
        if (!assets.IsInited || LumoAssetControl.ReadRoot() is null)
        {
            Tell("init failed.");
            yield return false;
        }
        Tell("init success.");
        UpdateLoadingProgress(Catalogue);
        var locations = assets.LoadAllLocationsAsync();
        foreach (var step in RunLoadRequest(locations, Catalogue, Locations)) yield return step;
        Tell($"location load finish: error [{locations.Error}]");
        var bundles = assets.LoadAllAssetBundlesAsync();
        foreach (var step in RunLoadRequest(bundles, Catalogue + Locations, Bundles)) yield return step;
        Tell($"asset bundle load finish: error [{bundles.Error}]");
    }

    private static void Tell(string what) => ResourceDebug.Log("{0}->InitAsync: {1}", nameof(GameAssetPreInitSample), what);

    private IEnumerable<bool> RunLoadRequest(LoadRequest request, float startProgress, float stepProgress)
    {
        while (request.MoveNext())
        {
            UpdateLoadingProgress(request.Progress, startProgress, stepProgress);
            yield return true;
        }
        UpdateLoadingProgress(1, startProgress, stepProgress);
        AddLoadingInfo(request.Error);
    }

    private void UpdateLoadingProgress(float progress, float startProgress, float stepProgress) =>
        UpdateLoadingProgress(progress * stepProgress + startProgress);

    private void UpdateLoadingProgress(float progress) => _loadingBar?.FillAmount = progress;

    private void AddLoadingInfo(string info)
    {
        if (info.Length > 0) _loadingInfo?.Content += info + "\n";
    }
}
