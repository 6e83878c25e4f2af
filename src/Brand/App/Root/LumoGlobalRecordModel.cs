using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>How much the game was played, and small facts by key. Every change is stored.</summary>
public sealed class LumoGlobalRecordModel : StateModel<LumoGlobalRecordData>
{
    private JsonObject? m_JsData;

    public int GameDuration { get => _data.mGameDuration; set => Set(out _data.mGameDuration, value); }

    public int SessionNumber { get => _data.mSessionNumber; set => Set(out _data.mSessionNumber, value); }

    public bool FirstTimeFlowOver { get => _data.mFirstTimeFlowOver; set => Set(out _data.mFirstTimeFlowOver, value); }

    public int FunnelSceneCount { get => _data.mFunnelSceneCount; set => Set(out _data.mFunnelSceneCount, value); }

    public GPType CurGPType { get => _data.curGpType; set => Set(out _data.curGpType, value); }

    public GPType CurLocalGPType { get => _data.curLocalGpType; set => Set(out _data.curLocalGpType, value); }

    /// <summary>The facts by key. Whoever changes them here calls <see cref="StateSave"/>.</summary>
    public JsonObject JsData => m_JsData ??= Parse(_data.SaveStr);

    public void StateSave() => Set(out _data.SaveStr, JsData.ToJsonString(JsonMapper.Options));

    public void SetData(string key, bool value) => Put(key, value);

    public void SetData(string key, int value) => Put(key, value);

    public void SetData(string key, float value) => Put(key, value);

    public void SetData(string key, string value) => Put(key, value);

    public bool HasKey(string key) => JsData.ContainsKey(key);

    /// <exception cref="FormatException">The value is of another type; the same for the numbers.</exception>
    public bool GetBool(string key) => HasKey(key) && bool.Parse(GetString(key));

    public int GetInt(string key) => HasKey(key) ? int.Parse(GetString(key), CultureInfo.InvariantCulture) : 0;

    public float GetFloat(string key) => HasKey(key) ? float.Parse(GetString(key), CultureInfo.InvariantCulture) : 0;

    /// <summary>A value of any type as text; empty when there is none.</summary>
    public string GetString(string key) => JsData[key]?.ToString() ?? "";

    protected override void OnLoaded()
    {
        base.OnLoaded();
        m_JsData = null;
    }

    private static JsonObject Parse(string text)
    {
        try
        {
            if (text.Length == 0) return [];
            if (JsonNode.Parse(text) is JsonObject facts) return facts;
        }
        catch (JsonException)
        {
            // Told below.
        }
        Log.Error($"LumoGlobalRecordModel: a new object takes the place of what is none: {text}");
        return [];
    }

    private void Put(string key, JsonNode value)
    {
        JsData[key] = value;
        StateSave();
    }
}
