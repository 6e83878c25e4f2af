using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Records to and from JSON text. The keys are the names of the public fields and settable properties, in their exact case;
/// <c>[JsonIgnore]</c> leaves one out. Missing keys keep what the parameterless constructor gave, unknown keys are skipped,
/// an array in the text replaces a default list. Enumerations are written as numbers and read from numbers or names.
/// </summary>
public static class JsonMapper
{
    private static readonly JsonSerializerOptions Compact = MakeOptions(indented: false);
    private static readonly JsonSerializerOptions Indented = MakeOptions(indented: true);
    private static readonly JsonSerializerOptions Lenient = new(Compact) { TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SkipNulls } } };

    /// <summary>For what works on JSON nodes or streams and must agree with the mapper.</summary>
    public static JsonSerializerOptions Options => Compact;

    public static string ToJson(object? value, bool indented = false) =>
        JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), indented ? Indented : Compact);

    /// <returns>None for the text "null".</returns>
    /// <exception cref="JsonException">The text is no JSON or does not fit the type.</exception>
    public static T? FromJson<T>(string text) => JsonSerializer.Deserialize<T>(text, Compact);

    /// <summary>For records that servers write, some of which say null for an empty list or a number: it is skipped for whatever can't be null.</summary>
    /// <exception cref="JsonException">The text is no JSON or does not fit the type.</exception>
    public static T? FromServer<T>(string text) => JsonSerializer.Deserialize<T>(text, Lenient);

    /// <inheritdoc cref="FromJson{T}(string)"/>
    public static object? FromJson(string text, Type type) => JsonSerializer.Deserialize(text, type, Compact);

    /// <summary>The first text of a kind of record takes much longer than all others. On any thread.</summary>
    public static void GetReady(params ReadOnlySpan<Type> records)
    {
        // Until then each question gets an answer that nobody keeps.
        Compact.MakeReadOnly(populateMissingResolver: true);
        foreach (var record in records) _ = Compact.GetTypeInfo(record);
    }

    /// <inheritdoc cref="FromServer{T}(string)"/>
    public static object? FromServer(string text, Type type) => JsonSerializer.Deserialize(text, type, Lenient);

    private static void SkipNulls(JsonTypeInfo type)
    {
        for (var i = 0; i < type.Properties.Count; i++)
        {
            if (type.Properties[i] is not { IsSetNullable: false, Set: { } set } member) continue;
            if (member.PropertyType.IsValueType)
            {
                // Without a number that it needs, a record is no answer.
                if (member.IsRequired || member.AssociatedParameter is not null) continue;
                type.Properties[i] = member = type.CreateJsonPropertyInfo(typeof(Nullable<>).MakeGenericType(member.PropertyType), member.Name);
            }
            member.Set = (record, value) =>
            {
                if (value is not null) set(record, value);
            };
        }
    }

    private static JsonSerializerOptions MakeOptions(bool indented) => new()
    {
        WriteIndented = indented,
        IncludeFields = true,
        IgnoreReadOnlyFields = true,
        IgnoreReadOnlyProperties = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        // The texts go into files and a database, never into a web page, so other scripts stay readable.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters =
        {
            new EnumConverterFactory(),
            new UtcDateConverter(),
            new PartsConverter<Vector2>(["x", "y"], v => [v.X, v.Y], p => new Vector2(p)),
            new PartsConverter<Vector3>(["x", "y", "z"], v => [v.X, v.Y, v.Z], p => new Vector3(p)),
            new PartsConverter<Vector4>(["x", "y", "z", "w"], v => [v.X, v.Y, v.Z, v.W], p => new Vector4(p)),
            new PartsConverter<Quaternion>(["x", "y", "z", "w"], q => [q.X, q.Y, q.Z, q.W], p => new Quaternion(p[0], p[1], p[2], p[3])),
            new PartsConverter<Color>(["r", "g", "b", "a"], c => [c.R, c.G, c.B, c.A], p => new Color(p[0], p[1], p[2], p[3])),
            new PartsConverter<PixelRect>(["x", "y", "width", "height"], r => [r.X, r.Y, r.Width, r.Height],
                p => new PixelRect((int)p[0], (int)p[1], (int)p[2], (int)p[3])),
        },
    };
}
