using Engine;

namespace Lumora.App;

/// <summary>Base of the game's table of sounds, which it fills in <see cref="InitAudioDatas"/>.</summary>
public abstract class LumoAudioBaseData : ILumoAudioData
{
    private readonly Dictionary<LumoAudioID, string[]> _names = [];

    protected LumoAudioBaseData() => InitAudioDatas();

    /// <summary>Called by the base's constructor.</summary>
    protected abstract void InitAudioDatas();

    protected void AddAudioData(LumoAudioID audioId, params string[] names) => _names.Add(audioId, names);

    public string GetAudioName(LumoAudioID audioId) =>
        _names.TryGetValue(audioId, out var names) ? Chance.One(names) : "";

    public IReadOnlyList<string> GetAudioNames(LumoAudioID audioId) => _names.GetValueOrDefault(audioId) ?? [];
}
