using System.Diagnostics.CodeAnalysis;
using Lumora.App;

namespace Lumora.Content;

/// <summary>What this layer tells those who test the game, see <see cref="LumoDebugSettingsData.IsResourceLogEnabled"/>.</summary>
public static class ResourceDebug
{
    public static void Log([StringSyntax(StringSyntaxAttribute.CompositeFormat)] string format, params ReadOnlySpan<object?> arguments)
    {
        if (LumoDebugSettingsData.Instance.IsResourceLogEnabled) LumoNative.Log(format, [.. arguments]);
    }
}
