using System.Text.Json;
using Engine;

namespace Game.Jobs;

/// <summary>Reads what ships for the ranking.</summary>
public static class GameRankDataBase
{
    /// <param name="assetPath">Of a text resource that holds JSON.</param>
    /// <returns>None when the resource is missing or can't be read.</returns>
    public static T? LoadData<T>(string assetPath) where T : class
    {
        if (Resources.Load<TextResource>(assetPath) is not { } text) return null;
        try
        {
            return JsonMapper.FromJson<T>(text.Text);
        }
        catch (JsonException e)
        {
            Log.Error($"{assetPath} can't be read: {e.Message}");
            return null;
        }
    }
}
