using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A value made of a few numbers, as an object with one key for each. A missing part is 0, other keys are skipped.</summary>
internal sealed class PartsConverter<T>(string[] names, Func<T, float[]> split, Func<float[], T> join) : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException($"{type.Name} is written as an object.");
        var parts = new float[names.Length];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var part = Array.IndexOf(names, reader.GetString());
            reader.Read();
            if (part < 0) reader.Skip();
            else parts[part] = JsonSerializer.Deserialize<float>(ref reader, options);
        }
        return join(parts);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        var parts = split(value);
        for (var i = 0; i < names.Length; i++)
        {
            writer.WritePropertyName(names[i]);
            // As any other number: also one that is none.
            JsonSerializer.Serialize(writer, parts[i], options);
        }
        writer.WriteEndObject();
    }
}
