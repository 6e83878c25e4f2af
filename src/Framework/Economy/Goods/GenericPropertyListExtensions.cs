using System.Globalization;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// Typed access to open lists of properties. Asking for one that is missing adds it with a default, and nothing is saved here: the
/// list's owner knows when.
/// </summary>
public static class GenericPropertyListExtensions
{
    public static int GetIndexOrCreate(this List<GenericPropertyData> properties, string id, PropertyType type, string? defaultValue)
    {
        var index = properties.FindIndex(property => property.id == id);
        if (index >= 0) return index;
        properties.Add(new GenericPropertyData(id, type, defaultValue!));
        return properties.Count - 1;
    }

    /// <summary>True only for the text "true".</summary>
    public static bool GetBoolProperty(this List<GenericPropertyData> properties, string id) =>
        properties.Read(id, PropertyType.Bool, "False") == "true";

    /// <summary>Keeps a fraction that the text has; 0 when it is no number.</summary>
    public static float GetIntProperty(this List<GenericPropertyData> properties, string id) => ToNumber(properties.Read(id, PropertyType.Int, "0"));

    /// <summary>0 when the text is no number.</summary>
    public static float GetFloatProperty(this List<GenericPropertyData> properties, string id) => ToNumber(properties.Read(id, PropertyType.Float, "0"));

    public static string? GetStringProperty(this List<GenericPropertyData> properties, string id) => properties.Read(id, PropertyType.String, null);

    /// <summary>The text that names the picture.</summary>
    public static string? GetImageProperty(this List<GenericPropertyData> properties, string id) => properties.GetStringProperty(id);

    public static void SetProperty(this List<GenericPropertyData> properties, string id, bool flag) =>
        properties.SetProperty(id, PropertyType.Bool, flag ? "true" : "false");

    /// <param name="properties">Owned by the caller.</param>
    /// <param name="id">Of the property.</param>
    /// <param name="type">Only for a new property; one that is there keeps its own.</param>
    /// <param name="value">The new text.</param>
    public static void SetProperty(this List<GenericPropertyData> properties, string id, PropertyType type, string value) =>
        properties[properties.GetIndexOrCreate(id, type, value)].value = value;

    private static string? Read(this List<GenericPropertyData> properties, string id, PropertyType type, string? defaultValue) =>
        properties[properties.GetIndexOrCreate(id, type, defaultValue)].value;

    private static float ToNumber(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
