using System.Collections;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Scenes;

/// <summary>
/// Fetches bundles from a server, keeps their files on the disk and some of them open. Without a server's address nothing is fetched.
/// Unloading a bundle leaves what was loaded from it alone.
/// </summary>
public class BundleManager : TaskFactory
{
    private const string LogModule = nameof(BundleManager);

    /// <summary>How many stay open before one is unloaded for the next.</summary>
    [Setting] public int memoryCachedBundles = 3;

    [Setting] public ServerAddress bundleServerAddress = new() { port = 8080 };

    /// <summary>Off for development: each download begins with an empty disk cache.</summary>
    [Setting] public bool maintainBundleCache = true;

    private readonly Dictionary<string, LoadedBundle> _bundles = [];

    /// <summary>By bundle name; whoever asks meanwhile waits for the same one.</summary>
    private readonly Dictionary<string, Download> _downloads = [];

    /// <param name="bundleName">As the server knows it.</param>
    /// <param name="handler">Gets none when there is no such bundle.</param>
    /// <param name="version">Another one than that in memory takes its place.</param>
    public RoutineHandle GetBundle(string bundleName, Action<ResourceBundle?> handler, int version) =>
        StartRoutine(DownloadAndCache(bundleName, handler, version));

    /// <summary>Only from memory.</summary>
    public ResourceBundle? GetBundle(string bundleName, int version)
    {
        if (!_bundles.TryGetValue(bundleName, out var loaded) || loaded.version != version) return null;
        loaded.Note();
        return loaded.bundle;
    }

    public virtual string GetBundleUrl(string bundleName) =>
        bundleServerAddress.ip.Length == 0 ? "" : $"http://{bundleServerAddress}/{bundleName}.bundle";

    /// <inheritdoc cref="GetBundle(string, Action{ResourceBundle}, int)"/>
    public IEnumerator DownloadAndCache(string bundleName, Action<ResourceBundle?> handler, int version)
    {
        while (true)
        {
            if (GetBundle(bundleName, version) is { } known)
            {
                handler(known);
                yield break;
            }
            if (!_downloads.TryGetValue(bundleName, out var running)) break;
            while (!running.IsDone) yield return null;
            if (running.Version != version || running.Bundle is not null) continue;
            handler(null);
            yield break;
        }
        var download = _downloads[bundleName] = new Download(version);
        // On this component, whoever runs this routine: others may wait for it, too.
        StartRoutine(Fetch(bundleName, download));
        while (!download.IsDone) yield return null;
        handler(download.Bundle);
    }

    /// <summary>Unloads the bundle that is asked for least often, when there are too many.</summary>
    public void CollectGarbage()
    {
        if (_bundles.Count <= memoryCachedBundles) return;
        string? rarest = null;
        var lowest = float.PositiveInfinity;
        foreach (var (name, loaded) in _bundles)
            if (loaded.RequestFrequency < lowest) (rarest, lowest) = (name, loaded.RequestFrequency);
        if (rarest is not null) _bundles.Remove(rarest);
    }

    private IEnumerator Fetch(string name, Download download)
    {
        try
        {
            var url = GetBundleUrl(name);
            CoreLogger.LogInfo(LogModule, $"for bundle {name}, full url is {url}");
            if (url.Length == 0)
            {
                CoreLogger.LogWarning(Name, $"unable to retrieve bundle {name}:no server is configured");
                yield break;
            }
            var address = $"{download.Version} {url}";
            var opening = FileWork.Do(() => OpenKept(address));
            yield return FileWork.WaitFor(opening);
            if (opening is { IsCompletedSuccessfully: true, Result: null })
            {
                var request = new WebRequest(url);
                while (!request.IsDone) yield return null;
                opening = FileWork.Do<ResourceBundle?>(() =>
                    request.Status == 200 ? BundleCache.Keep(address, request.Bytes) : throw new IOException(request.Error ?? $"status {request.Status}"));
                yield return FileWork.WaitFor(opening);
            }
            if (opening is { IsCompletedSuccessfully: true, Result: { } bundle }) Keep(name, url, download.Version, download.Bundle = bundle);
            else CoreLogger.LogWarning(Name, $"unable to retrieve bundle {url}:{opening.Exception?.GetBaseException().Message}");
        }
        finally
        {
            _downloads.Remove(name);
            download.IsDone = true;
        }
    }

    private void Keep(string name, string url, int version, ResourceBundle bundle)
    {
        CoreLogger.LogDebug(LogModule, $"successfully retrieved bundle {name} from {url}");
        if (_bundles.TryGetValue(name, out var old))
        {
            CoreLogger.LogDebug(
                LogModule, $"New version ({version}) of bundle {name} retrieved - unloading old version ({old.version}) and caching new one");
            (old.bundle, old.version) = (bundle, version);
            return;
        }
        CollectGarbage();
        CoreLogger.LogDebug(LogModule, $"caching version {version} of bundle {name}");
        _bundles.Add(name, new LoadedBundle(bundle, version));
    }

    private ResourceBundle? OpenKept(string address)
    {
        if (!maintainBundleCache) BundleCache.Clear();
        return BundleCache.Open(address);
    }

    private sealed class Download(int version)
    {
        public int Version => version;

        public ResourceBundle? Bundle { get; set; }

        public bool IsDone { get; set; }
    }

    /// <summary>A bundle in memory, and how often it is asked for.</summary>
    public sealed class LoadedBundle(ResourceBundle bundle, int version)
    {
        public ResourceBundle bundle = bundle;
        public int version = version;
        public double lastRequest = Time.Now;
        public readonly double initialRequest = Time.Now;
        public int numRequests = 1;

        public double Age => Time.Now - initialRequest;

        /// <summary>Requests a second; without end in the frame in which it came.</summary>
        public float RequestFrequency => (float)(numRequests / Age);

        internal void Note()
        {
            lastRequest = Time.Now;
            numRequests++;
        }
    }
}
