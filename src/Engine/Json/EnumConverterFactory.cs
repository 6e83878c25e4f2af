/*
 * Serves all enumerations through one entry in the converter list: the serializer asks CanConvert,
 * then has CreateConverter build an EnumConverter for the exact type. Keys are text in JSON, so
 * they go through Parse, which understands digits as well as names.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Enumerations, also as keys: written as numbers, so that renaming a member loses nothing; read from numbers and names.</summary>
internal sealed class EnumConverterFactory : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    /// <summary>
    /// The type argument meets EnumConverter's constraint because CanConvert lets only enumerations
    /// through.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(EnumConverter<>).MakeGenericType(type))!;

    private sealed class EnumConverter<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// ToObject does not check for a member, so an unknown number is kept and written back
        /// unchanged.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? (T)Enum.ToObject(type, reader.GetInt64()) : Parse(reader.GetString());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Number(value));

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Parse(reader.GetString());

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(Number(value).ToString(CultureInfo.InvariantCulture));

        /// <summary>
        /// Names must match in case, while "2" is read as the number 2. Null or an unknown name
        /// ends in a JsonException.
        /// </summary>
        private static T Parse(string? text) =>
            Enum.TryParse<T>(text, out var value) ? value : throw new JsonException($"{typeof(T).Name} has no member \"{text}\".");

        private static long Number(T value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);
    }
}
