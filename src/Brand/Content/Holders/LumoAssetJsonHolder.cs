using System.Text.Json;
using Engine;

namespace Lumora.Content;

/// <summary>Names a document of the asset configuration.</summary>
public sealed class LumoAssetJsonHolder<T> : LumoAssetHolder<T> where T : LumoHolderBase
{
    protected override T? Read(string path)
    {
        try
        {
            return Resources.Load<TextResource>(path) is { } text ? JsonMapper.FromJson<T>(text.Text) : null;
        }
        catch (JsonException e)
        {
            Log.Error($"The document {path} can't be read: {e.Message}");
            return null;
        }
    }
}
