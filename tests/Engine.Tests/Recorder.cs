/*
 * A component that turns engine callbacks into lines of text, so that tests can compare their
 * order. The list is shared by all recorders, and Label tells them apart; Take returns the lines
 * and empties the list.
 */
namespace Engine.Tests;

/// <summary>Writes down every callback it gets.</summary>
public sealed class Recorder : Component
{
    public static readonly List<string> Lines = [];

    [Setting] public string Label = "";

    /// <summary>
    /// Runs after the line is written, so whatever it sets off is listed behind the callback that
    /// caused it.
    /// </summary>
    public Action<string>? React;

    private void Note(string callback)
    {
        Lines.Add($"{Label} {callback}");
        React?.Invoke(callback);
    }

    public override void OnCreated() => Note("created");
    public override void OnActivated() => Note("activated");
    public override void OnFirstFrame() => Note("first");
    public override void OnFrame() => Note("frame");
    public override void OnAfterFrame() => Note("after");
    public override void OnDeactivated() => Note("deactivated");
    public override void OnDestroyed() => Note("destroyed");
    public override void OnLevelLoaded(int buildIndex) => Note($"level {buildIndex}");
    public override void OnAppQuit() => Note("quit");

    public static string Take()
    {
        var text = string.Join(", ", Lines);
        Lines.Clear();
        return text;
    }
}
