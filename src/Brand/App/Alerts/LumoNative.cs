using System.Collections;
using System.Globalization;

namespace Lumora.App;

/// <summary>Alerts and short notices, in the game's own window.</summary>
public static class LumoNative
{
    /// <summary>Run it as a routine: it ends when the alert has closed.</summary>
    /// <param name="otherButton">Empty for one button; otherwise closing the alert without a button counts as this one.</param>
    public static IEnumerator ShowAlertView(string title, string message, string button, Action? buttonAction = null,
        string otherButton = "", Action? otherButtonAction = null)
    {
        var isFirst = false;
        yield return LumoMainController.Instance.PluginManager.ShowAlert(title, message, button, otherButton, answer => isFirst = answer);
        (isFirst || otherButton.Length == 0 ? buttonAction : otherButtonAction)?.Invoke();
    }

    /// <summary>A line that shows for a moment and is in nobody's way.</summary>
    public static void ShowPrompt(string message) => Toast.Show(message);

    /// <summary>Before its time, when what it was about has gone.</summary>
    public static void HidePrompt() => Toast.Hide();

    public static void Log(string message) => Engine.Log.Error(message);

    public static void Log(string format, params object?[] arguments) => Log(string.Format(CultureInfo.InvariantCulture, format, arguments));
}
