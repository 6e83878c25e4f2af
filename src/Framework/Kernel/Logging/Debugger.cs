using System.Diagnostics.CodeAnalysis;

namespace Zelvora.Kernel;

/// <summary>Guards against programming errors: a false condition is logged and raised.</summary>
public static class Debugger
{
    public static void Assert([DoesNotReturnIf(false)] bool condition, string message = "")
    {
        if (condition) return;
        CoreLogger.LogError(0, message);
        throw new InvalidOperationException(message);
    }
}
