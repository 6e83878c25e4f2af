/*
 * Opens a bundle in two stages: _mainOdrRequest fetches the tag, and its completion handler starts
 * _mainResRequest, which opens the file at resPath. The base class calls InitMainRequest once the
 * dependencies are done, then MainLoadTick on each step, and MainLoadFinish at the end unless the
 * load was aborted.
 */
using System.Threading.Tasks;
using Engine;

namespace Lumora.Content;

/// <summary>Has the system fetch what has a tag, then opens the bundle in it.</summary>
/// <param name="holder">Gets the bundle.</param>
/// <param name="resPath">Where the bundle lies once it is fetched.</param>
/// <param name="odrTag">What to fetch; kept until this is disposed of.</param>
public sealed class AssetBundleODRLoadRequest(AssetBundleHolder holder, string resPath, string odrTag) : AssetBundleLoadRequest(holder), IDisposable
{
    private ResourceODRRequest? _mainOdrRequest;
    private Task<ResourceBundle>? _mainResRequest;

    /// <summary>
    /// Each stage gives half: a fetch at 0.6 gives 0.3, a finished fetch 0.5, and the opened file
    /// adds the other 0.5.
    /// </summary>
    protected override float MainRequestProgress => ((_mainResRequest?.IsCompleted == true ? 1 : 0) + (_mainOdrRequest?.Progress ?? 0)) * 0.5f;

    public void Dispose() => Release("MainDispose");

    protected override void InitMainRequest()
    {
        _mainOdrRequest = ResourceODRLocation.PreloadAsync(odrTag);
        _mainOdrRequest.OnCompleted += OnODRRequestCompleted;
        ResourceDebug.Log("{0}->InitMainRequest: odrTag [{1}]", nameof(AssetBundleODRLoadRequest), odrTag);
    }

    /// <summary>
    /// MoveNext comes first because it drives the fetch. After a failed fetch _mainResRequest stays
    /// null, and null != false ends the load; an opening that still runs gives false and is waited
    /// for.
    /// </summary>
    protected override bool MainLoadTick() => !_mainOdrRequest!.MoveNext() && _mainResRequest?.IsCompleted != false;

    protected override ResourceBundle? MainLoadFinish()
    {
        if (_mainResRequest is null) return null;
        var bundle = Take(_mainResRequest, resPath);
        ResourceDebug.Log("{0}->MainLoadFinish: odrTag [{1}] isDone [{2}], name [{3}]", nameof(AssetBundleODRLoadRequest), odrTag, _mainResRequest.IsCompleted, bundle is null ? "null" : Holder.Name);
        return bundle;
    }

    protected override void MainAbort()
    {
        // Detached before the release, so that a fetch that still completes can't start opening a
        // file that nobody would take.
        _mainOdrRequest!.OnCompleted -= OnODRRequestCompleted;
        Release("MainAbort");
    }

    private void OnODRRequestCompleted(LoadRequest request)
    {
        ResourceDebug.Log("{0}->OnODRRequestCompleted: isDone [{1}], error [{2}]", nameof(AssetBundleODRLoadRequest), request.IsDone, request.Error);
        if (request.HasError)
        {
            // The base class puts in its general failure text only when no error is set, so the
            // cause of the failed fetch survives.
            Error = request.Error;
            return;
        }
        ResourceDebug.Log("{0}->OnODRRequestCompleted: LoadFromFileAsync [{1}]", nameof(AssetBundleODRLoadRequest), resPath);
        _mainResRequest = FileWork.Do(() => ResourceBundle.Open(resPath));
    }

    private void Release(string asked)
    {
        if (_mainOdrRequest is null) return;
        _mainOdrRequest.Dispose();
        ResourceDebug.Log("{0}->{1}: odrTag [{2}] dispose", nameof(AssetBundleODRLoadRequest), asked, odrTag);
    }
}
