using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Dates as round-trip text in UTC. A text without a zone, as older tables hold, counts as UTC.</summary>
internal sealed class UtcDateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var text = reader.GetString();
        const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, AsUtc, out var date)
            ? date
            : throw new JsonException($"\"{text}\" is no date.");
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options)
    {
        // The earliest and latest dates stand for "never" and may not leave the range through a time zone.
        if (value.Ticks > TimeSpan.TicksPerDay && value.Ticks < DateTime.MaxValue.Ticks - TimeSpan.TicksPerDay) value = value.ToUniversalTime();
        writer.WriteStringValue(DateTime.SpecifyKind(value, DateTimeKind.Utc).ToString("O", CultureInfo.InvariantCulture));
    }
}
