/*
 * Keeps a list of distinct strings in the order of arrival and brings its own JSON converter.
 * AddItem asks Contains first, so duplicates are kept out only on that path; m_DataList itself is
 * open to direct changes. Read takes a bare array or an object, while Write makes only the object,
 * so an old array changes its shape when it is next written.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Jobs;

/// <summary>Different things in the order in which they came; stored inside other records.</summary>
[JsonConverter(typeof(Converter))]
public sealed class GameAchievementData
{
    public List<string> m_DataList = [];

    public int count => m_DataList.Count;

    public void Init() => m_DataList = [];

    public bool Contains(string item) => m_DataList.Contains(item);

    /// <summary>False when it was there already.</summary>
    public bool AddItem(string item)
    {
        if (Contains(item)) return false;
        m_DataList.Add(item);
        return true;
    }

    /// <summary>Early saves hold the bare list.</summary>
    private sealed class Converter : JsonConverter<GameAchievementData>
    {
        public override GameAchievementData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.StartArray) return Of(JsonSerializer.Deserialize<List<string>>(ref reader, options));
            // Members is read here because asking for GameAchievementData itself would land in
            // this converter again, without end.
            return Of(JsonSerializer.Deserialize<Members>(ref reader, options)?.m_DataList);
        }

        public override void Write(Utf8JsonWriter writer, GameAchievementData value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WritePropertyName(nameof(m_DataList));
            JsonSerializer.Serialize(writer, value.m_DataList, options);
            writer.WriteEndObject();
        }

        private sealed record Members(List<string>? m_DataList);

        /// <summary>
        /// A null list becomes an empty one, so count and Contains work after reading.
        /// </summary>
        private static GameAchievementData Of(List<string>? items) => new() { m_DataList = items ?? [] };
    }
}
