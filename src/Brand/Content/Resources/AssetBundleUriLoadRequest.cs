/*
 * Fetches the bytes of a bundle first, then has BundleCache.Keep turn them into an open bundle in
 * a task, with MainLoadTick moving from one stage to the other.
 */
using System.Threading.Tasks;
using Engine;

namespace Lumora.Content;

/// <summary>Fetches a bundle and opens it. A damaged one counts as not fetched.</summary>
public sealed class AssetBundleUriLoadRequest(AssetBundleHolder holder, string uri) : AssetBundleLoadRequest(holder)
{
    private WebRequest? _mainRequest;
    private Task<ResourceBundle>? _opening;

    protected override float MainRequestProgress => _opening is null ? 0 : 0.5f;

    protected override void InitMainRequest() => _mainRequest = new WebRequest(uri);

    protected override bool MainLoadTick()
    {
        if (!_mainRequest!.IsDone) return false;
        // Ends the load with _opening still null, by which MainLoadFinish knows that the fetch
        // failed.
        if (_mainRequest.Status != 200) return true;
        // Checked before the task is made, so that later steps wait for it and don't start
        // another.
        if (_opening is not null) return _opening.IsCompleted;
        _opening = FileWork.Do(() => BundleCache.Keep(uri, _mainRequest.Bytes));
        return false;
    }

    protected override ResourceBundle? MainLoadFinish()
    {
        if (_opening is not null) return Take(_opening, uri);
        Log.Error($"The bundle {uri} can't be fetched: {_mainRequest!.Error ?? $"status {_mainRequest.Status}"}");
        return null;
    }

    protected override void MainAbort() => _mainRequest!.Abort();
}
