using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>The dance's clips by key ("dance_s_01_player01"), read at first use.</summary>
public static class AnimationConfigMap
{
    private static List<QVAnimationData>? _animationConfig;
    private static readonly Dictionary<string, QVAnimationData> _animationDictionary = [];

    static AnimationConfigMap() => Host.OnReset(static () => _animationConfig = null);

    private static List<QVAnimationData> Records => _animationConfig ??= LoadConfig();

    public static QVAnimationData? GetQVAnimationData(string key) => Records.Count > 0 ? _animationDictionary.GetValueOrDefault(key) : null;

    /// <summary>None without records.</summary>
    public static QVAnimationData? GetRandomQVAnimationData() => LumoData.GetRandomItem(Records);

    /// <summary>The first record of a key counts; without a key it is only drawn by chance.</summary>
    private static List<QVAnimationData> LoadConfig()
    {
        _animationDictionary.Clear();
        if (Resources.Load<TextResource>("Config/animConfig") is not { } text) return [];
        var records = JsonMapper.FromJson<List<QVAnimationData>>(text.Text) ?? [];
        foreach (var record in records)
            if (record.Key.Length > 0 && !_animationDictionary.TryAdd(record.Key, record)) Log.Error($"-----------{record.Key}  have exist------------");
        return records;
    }
}
