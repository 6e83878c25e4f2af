using System.Globalization;
using System.Runtime.CompilerServices;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>Typed named parameters. What is missing, of another type or unreadable answers the caller's default.</summary>
public sealed class GeneralParameterConfigModel : ConfigModel<GeneralParameterConfigData>
{
    public string GetString(string id, string defaultValue) => Read(id, "string") ?? defaultValue;

    public int GetInt(string id, int defaultValue) =>
        int.TryParse(Read(id, "int"), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public float GetFloat(string id, float defaultValue) =>
        float.TryParse(Read(id, "float"), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public bool GetBool(string id, bool defaultValue) => bool.TryParse(Read(id, "bool"), out var value) ? value : defaultValue;

    private string? Read(string id, string type, [CallerMemberName] string caller = "")
    {
        var parameter = Find(id);
        if (parameter?.type == type) return parameter.value;
        CoreLogger.LogWarning(_loggerModule, parameter is null
            ? $"{caller}: id=\"{id}\" not found. Returning default value."
            : $"{caller}: called for id=\"{id}\" that stored as type={parameter.type}. Returning default value.");
        return null;
    }
}
