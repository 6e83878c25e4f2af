using System.Security.Cryptography;
using System.Text;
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
        if (_mainRequest.Status != 200) return true;
        _opening ??= FileWork.Do(() => Open(_mainRequest.Bytes));
        return _opening.IsCompleted;
    }

    protected override ResourceBundle? MainLoadFinish()
    {
        if (_opening is not null) return Take(_opening, uri);
        Log.Error($"The bundle {uri} can't be fetched: {_mainRequest!.Error ?? $"status {_mainRequest.Status}"}");
        return null;
    }

    protected override void MainAbort() => _mainRequest!.Abort();

    /// <summary>The file has a name of ours, whatever the address says.</summary>
    private ResourceBundle Open(byte[] package)
    {
        var file = Path.Combine(Host.Settings.CacheFolder, "fetched", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(uri))));
        // The same content keeps its file, which needn't be unpacked again.
        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(package)) SafeFile.Write(file, package);
        return ResourceBundle.Open(file);
    }
}
