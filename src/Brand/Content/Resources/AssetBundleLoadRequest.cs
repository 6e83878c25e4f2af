using Engine;

namespace Lumora.Content;

/// <summary>Opens a bundle beside the game.</summary>
/// <param name="file">Its full name.</param>
/// <param name="opened">Gets the bundle.</param>
public sealed class AssetBundleLoadRequest(string file, Action<ResourceBundle> opened) : LoadRequest
{
    protected override float RequestProgress => 0;

    protected override bool LoadTick()
    {
        try
        {
            opened(ResourceBundle.Open(file));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Error = $"{Path.GetFileName(file)}: load finish [failed].";
            Log.Error($"The bundle {file} can't be opened: {e.Message}");
        }
        return true;
    }
}
