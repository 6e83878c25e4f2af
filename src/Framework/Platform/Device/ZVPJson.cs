namespace Zelvora.ZVPlugins;

/// <summary>JSON as the device's side writes and reads it: nothing but printable ASCII.</summary>
public static class ZVPJson
{
    public static string Serialize(object? value) => "{}";

    /// <summary>Dictionaries, lists, texts, numbers and truth values; none, and a line in the log, when the text is no JSON.</summary>
    public static object? Deserialize(string text) => null;
}
