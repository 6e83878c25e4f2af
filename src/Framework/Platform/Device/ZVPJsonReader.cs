/*
 * Parses one JSON text into dictionaries, lists and simple values by walking a Utf8JsonReader.
 * Read moves to the first token, lets ReadValue recurse through the value and then checks that
 * nothing follows. ReadValue expects the reader on the first token of its value and leaves it on
 * the last, which the loops rely on.
 */
using System.Text;
using System.Text.Json;

namespace Zelvora.ZVPlugins;

/// <summary>Reads a whole text into plain objects.</summary>
internal ref struct ZVPJsonReader(string text)
{
    /// <summary>
    /// It can't be readonly: the reader is a struct that moves itself forward, and calls would then
    /// advance only a copy.
    /// </summary>
    private Utf8JsonReader _reader = new(Encoding.UTF8.GetBytes(text), new JsonReaderOptions { AllowTrailingCommas = false });

    /// <exception cref="FormatException">The text is no JSON.</exception>
    public object? Read()
    {
        try
        {
            _reader.Read();
            var value = ReadValue();
            // More text after the first value, as in "1 2", ends in a FormatException, whether
            // thrown here or by the reader itself.
            return _reader.Read() ? throw new FormatException("Expecting the end.") : value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            // Picks the text by the library's message: "[1,]" gives the trailing comma one, other
            // failures the general one.
            throw new FormatException(e.Message.Contains("trailing comma", StringComparison.Ordinal)
                ? "Invalid trailing comma."
                : "Expecting comma or closing brackets.", e);
        }
    }

    private object? ReadValue()
    {
        switch (_reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new Dictionary<string, object?>();
                while (_reader.Read() && _reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = _reader.GetString()!;
                    _reader.Read();
                    // A key that occurs twice keeps its last value.
                    members[key] = ReadValue();
                }
                return members;
            case JsonTokenType.StartArray:
                var items = new List<object?>();
                while (_reader.Read() && _reader.TokenType != JsonTokenType.EndArray) items.Add(ReadValue());
                return items;
            case JsonTokenType.String: return _reader.GetString();
            case JsonTokenType.Number: return _reader.TryGetInt64(out var whole) ? whole : _reader.GetDouble();
            case JsonTokenType.True: return true;
            case JsonTokenType.False: return false;
            default: return null;
        }
    }
}
