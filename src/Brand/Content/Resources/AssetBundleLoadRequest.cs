using System.Threading.Tasks;
using Engine;

namespace Lumora.Content;

/// <summary>Opens a bundle beside the game.</summary>
/// <param name="file">Its full name.</param>
/// <param name="opened">Gets the bundle, on the main thread.</param>
public sealed class AssetBundleLoadRequest(string file, Action<ResourceBundle> opened) : LoadRequest
{
    private readonly Task<ResourceBundle> _opening = Task.Run(() => ResourceBundle.Open(file));

    protected override float RequestProgress => 0;

    protected override bool LoadTick()
    {
        if (!_opening.IsCompleted) return false;
        if (_opening.IsCompletedSuccessfully) opened(_opening.Result);
        else
        {
            Error = $"{Path.GetFileName(file)}: load finish [failed].";
            Log.Error($"The bundle {file} can't be opened: {_opening.Exception?.InnerException?.Message}");
        }
        return true;
    }
}
