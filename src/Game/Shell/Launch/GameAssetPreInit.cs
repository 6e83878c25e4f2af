using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>
/// Reads the resource catalogue and opens what it lists, before the game starts. Without the catalogue the game can't start; of what
/// else fails it tells a line and goes on.
/// </summary>
public sealed class GameAssetPreInit : Component, IApplicationPreInit
{
    /// <summary>Shares of the bar.</summary>
    private const float Catalogue = 0.1f, Locations = 0.6f, Bundles = 0.3f;

    [Setting] public Image _loadingBar = null!;
    [Setting] public Text _loadingInfo = null!;

    public event Action<bool> Done = static _ => { };

    public void Init()
    {
        // What fails here is told in letters, before the main controller brings any.
        LumoLanguageSetting.LoadLanguage();
        StartRoutine(InitAsync());
    }

    private IEnumerator InitAsync()
    {
        // A game without clothes can't begin either.
        if (!ResourceManager.Init() || LumoAssetControl.ReadRoot() is null)
        {
            Done(false);
            yield break;
        }
        _loadingBar.FillAmount = Catalogue;
        yield return RunLoadRequest(new GroupLoadRequest(ResourceManager.AllLocationIds, ResourceManager.LoadLocationAsync), Catalogue, Locations);
        yield return RunLoadRequest(new GroupLoadRequest(ResourceManager.AllAssetBundleIds, ResourceManager.LoadAssetBundleAsync), Catalogue + Locations, Bundles);
        Done(true);
    }

    private IEnumerator RunLoadRequest(LoadRequest request, float start, float step)
    {
        while (request.MoveNext())
        {
            _loadingBar.FillAmount = start + step * request.Progress;
            yield return null;
        }
        _loadingBar.FillAmount = start + step;
        _loadingInfo.Content += request.Error;
    }
}
