using Engine;

namespace Lumora.App;

public static class QVLog
{
    /// <summary>A short notice of the device, for developers. A computer has none, so it goes to the log.</summary>
    public static void ShowPopMsg(string message, float duration = 0) => Log.Info(message);
}
