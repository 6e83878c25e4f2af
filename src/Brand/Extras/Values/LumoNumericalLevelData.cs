/*
 * Keeps a level and the progress towards the next one in step with an amount. Both come from the
 * config's GetLevelProgress, asked anew when the config is set, after Init and in the hooks for a
 * rise or a fall.
 */
using System.Text.Json.Serialization;

namespace Lumora.Content;

/// <summary>An amount, such as experience, that stands for a level and the way to the next one.</summary>
public sealed class LumoNumericalLevelData : LumoNumericalData
{
    private LumoNumericalLevelConfigData? _levelConfigData;

    public LumoNumericalLevelData() { }

    /// <summary>
    /// The base constructor runs first, so the setter's UpdateLevel already finds the amount.
    /// </summary>
    public LumoNumericalLevelData(int amount, LumoNumericalLevelConfigData? levelConfigData = null) : base(amount) => LevelConfigData = levelConfigData;

    /// <summary>Given by the game, not stored with the amount.</summary>
    [JsonIgnore]
    public LumoNumericalLevelConfigData? LevelConfigData
    {
        get => _levelConfigData;
        set
        {
            _levelConfigData = value;
            UpdateLevel();
        }
    }

    public int CurrLevel { get; set; }

    /// <summary>0 to 1.</summary>
    public float CurrLevelProgress { get; set; }

    public override void Init(int amount, int min, int max)
    {
        base.Init(amount, min, max);
        UpdateLevel();
    }

    protected override LumoNumericalData Create() => new LumoNumericalLevelData();

    protected override void CloneContent(LumoNumericalData source)
    {
        base.CloneContent(source);
        // Copying the field instead of the property skips a new calculation. Both objects then
        // share one config.
        if (source is LumoNumericalLevelData level)
            (_levelConfigData, CurrLevel, CurrLevelProgress) = (level._levelConfigData, level.CurrLevel, level.CurrLevelProgress);
    }

    protected override void OnIncreased(int amount) => UpdateLevel();

    protected override void OnDecreased(int amount) => UpdateLevel();

    private void UpdateLevel()
    {
        // Without a config, the level and progress stay as they were, for instance as read from
        // storage.
        if (_levelConfigData is null) return;
        CurrLevelProgress = _levelConfigData.GetLevelProgress(Value, out var level);
        CurrLevel = level;
    }
}
