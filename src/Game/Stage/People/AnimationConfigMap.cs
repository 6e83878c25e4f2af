using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>The dance's clips by key ("dance_s_01_player01"), read at first use.</summary>
public static class AnimationConfigMap
{
    private static Dictionary<string, QVAnimationData>? _records;

    static AnimationConfigMap() => Host.OnReset(static () => _records = null);

    public static QVAnimationData? GetQVAnimationData(string key) => (_records ??= LoadConfig()).GetValueOrDefault(key);

    /// <summary>The first record of a key counts.</summary>
    private static Dictionary<string, QVAnimationData> LoadConfig()
    {
        var byKey = new Dictionary<string, QVAnimationData>();
        if (Resources.Load<TextResource>("Config/animConfig") is not { } text) return byKey;
        foreach (var record in JsonMapper.FromJson<List<QVAnimationData>>(text.Text) ?? [])
            if (!byKey.TryAdd(record.Key, record)) Log.Error($"-----------{record.Key}  have exist------------");
        return byKey;
    }
}
