using System.Threading.Tasks;
using Engine;

namespace Lumora.Content;

/// <summary>Opens a bundle beside the game, after all that it depends on. One of those that fails doesn't stop it.</summary>
public abstract class AssetBundleLoadRequest : LoadRequest
{
    private readonly GroupLoadRequest<AssetBundleHolder>? _dependenciesRequest;
    private bool _isDependenciesLoading = true;
    private bool _isAborted;

    protected AssetBundleLoadRequest(AssetBundleHolder holder)
    {
        Holder = holder;
        if (holder.Dependencies.Count > 0) _dependenciesRequest = new GroupLoadRequest<AssetBundleHolder>(holder.Dependencies, static d => d.LoadAsync());
    }

    public AssetBundleHolder Holder { get; }

    /// <summary>The open bundle; none before the end and after a failure.</summary>
    public ResourceBundle? Asset { get; private set; }

    protected override float RequestProgress => (_isDependenciesLoading ? DependenciesProgress : MainRequestProgress + 1) * 0.5f;

    /// <summary>0 to 1.</summary>
    protected abstract float MainRequestProgress { get; }

    private float DependenciesProgress => _dependenciesRequest?.Progress ?? 1;

    /// <summary>
    /// Ends with the next step and opens nothing. Dependencies that are on their way stay so: others may wait for the same requests,
    /// and whoever asks for one next goes on with it.
    /// </summary>
    public override void Abort()
    {
        if (IsDone || _isAborted) return;
        _isAborted = true;
        if (!_isDependenciesLoading) MainAbort();
    }

    protected override bool LoadTick()
    {
        if (_isAborted) return true;
        if (_isDependenciesLoading)
        {
            if (!DependenciesLoadTick()) return false;
            InitMainRequest();
            _isDependenciesLoading = false;
            // Like every work on files it takes at least a frame, however fast the disk is.
            return false;
        }
        return MainLoadTick();
    }

    protected override bool LoadFinish()
    {
        if (!_isAborted) Asset = MainLoadFinish();
        ResourceDebug.Log("{0}->LoadFinish: name [{1}], finished [{2}]", GetType().Name, Holder.Name, Asset is not null);
        return Asset is not null;
    }

    /// <summary>Begins with the file itself.</summary>
    protected abstract void InitMainRequest();

    protected abstract bool MainLoadTick();

    /// <returns>None for a failure.</returns>
    protected abstract ResourceBundle? MainLoadFinish();

    protected abstract void MainAbort();

    /// <returns>None, and an error in the log, for what can't be opened.</returns>
    protected static ResourceBundle? Take(Task<ResourceBundle> opening, string from)
    {
        if (opening.IsCompletedSuccessfully) return opening.Result;
        Log.Error($"The bundle {from} can't be opened: {opening.Exception?.InnerException?.Message}");
        return null;
    }

    private bool DependenciesLoadTick() => _dependenciesRequest?.MoveNext() != true;
}
