using System.Reflection;
using Engine;

namespace Lumora.App;

/// <summary>Tells once of each button with an id or a key that nobody takes, as when one of both sides is misspelt.</summary>
public static class UnheardClicks
{
    private static readonly HashSet<string> Told = [];
    private static LumoUINormalButton? _taken;

    static UnheardClicks() => Host.OnReset(static () =>
    {
        Told.Clear();
        _taken = null;
    });

    /// <summary>For whoever listens to <see cref="LumoUIButtonClickSignal"/> itself; scenes and pop-ups say it by their results.</summary>
    public static void Take(LumoUINormalButton button) => _taken = button;

    /// <summary>After everybody heard the click.</summary>
    internal static void Check(LumoUINormalButton button)
    {
        var isTaken = _taken == button;
        _taken = null;
        var name = button.ButtonID != LumoUIButtonID.None ? button.ButtonID.ToString() : button.ButtonKey ?? "";
        if (isTaken || name.Length == 0) return;
        if (Told.Add(name) && !ActsItself(button.GetType())) Log.Warning($"Nobody takes the click of {button} ({name})");
    }

    private static bool ActsItself(Type button) =>
        button.GetMethod("OnClick", BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(LumoUINormalButton);
}
