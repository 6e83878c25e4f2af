/*
 * Opens the bundle file as a task that begins only after the dependencies are done, and asks on
 * each step whether it has ended.
 */
using System.Threading.Tasks;
using Engine;

namespace Lumora.Content;

/// <summary>Opens a bundle that lies in a folder.</summary>
public sealed class AssetBundlePathLoadRequest(AssetBundleHolder holder, string path) : AssetBundleLoadRequest(holder)
{
    private Task<ResourceBundle>? _mainRequest;

    protected override float MainRequestProgress => _mainRequest?.IsCompleted == true ? 1 : 0;

    protected override void InitMainRequest() => _mainRequest = FileWork.Do(() => ResourceBundle.Open(path));

    /// <summary>
    /// True for a failed task as well; Take then turns the failure into null.
    /// </summary>
    protected override bool MainLoadTick() => _mainRequest!.IsCompleted;

    protected override ResourceBundle? MainLoadFinish() => Take(_mainRequest!, path);

    /// <summary>It opens nevertheless, and is forgotten.</summary>
    protected override void MainAbort() { }
}
