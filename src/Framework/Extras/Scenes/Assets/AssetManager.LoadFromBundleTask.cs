/*
 * Waits for the manager's catalog, looks up which bundle holds a path and under what name, and
 * loads the asset from there. A path that isn't listed, a bundle that can't be had or an asset
 * that doesn't fit is logged as a warning and falls through to the built-in resources, searched by
 * the full path.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public partial class AssetManager
{
    /// <summary>Takes the asset from its bundle, which it fetches first, or else from the built-in resources. Always ends well, perhaps without a result.</summary>
    public sealed class LoadFromBundleTask<T> : RoutineTask<T> where T : class
    {
        public LoadFromBundleTask(AssetManager assetManager, string path) =>
            Init(assetManager, EnumerableAction.Create(() => LoadAsset(assetManager, path), () => Result));

        /// <summary>
        /// Init sets a catalog even when the request fails, so this wait ends without a server too,
        /// but not before Init has run.
        /// </summary>
        private IEnumerator LoadAsset(AssetManager assetManager, string path)
        {
            while (!assetManager.CatalogReady) yield return null;
            var bundleName = assetManager.GetBundleName(path);
            if (bundleName.Length == 0) assetManager.Warn($"unable to find asset bundle for asset {path}");
            else
            {
                ResourceBundle? bundle = null;
                // The handler fills bundle before the routine ends. Version 0 is also what
                // GetResource asks for, so both find the same copy in memory.
                yield return assetManager.GetBundle(bundleName, found => bundle = found, 0);
                if (bundle is null) assetManager.Warn($"unable to load bundle {bundleName} for asset {path} - will try to load locally");
                else
                {
                    var assetName = assetManager.GetAssetName(path);
                    CoreLogger.LogInfo(assetManager._loggerModule, $"requesting load of asset {assetName} from bundle {bundleName} - waiting...");
                    Result = bundle.Load(assetName, typeof(T)) as T;
                    if (Result is not null)
                    {
                        CoreLogger.LogInfo(assetManager._loggerModule, $"finished loading asset {path}");
                        yield break;
                    }
                    assetManager.Warn($"failed to retrieve asset {path} from bundle {bundleName} - will try to load locally");
                }
            }
            // A frame later at the earliest, as from a bundle: callers rely on it.
            yield return null;
            Result = EngineAssetManager.Find<T>(path);
        }
    }
}
