namespace Lumora.App;

public static class QVLog
{
    /// <summary>A short notice on the screen, for developers.</summary>
    /// <param name="duration">Without effect: all notices stay equally long.</param>
    public static void ShowPopMsg(string message, float duration = 0) => Toast.Show(message);
}
