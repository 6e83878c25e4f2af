/*
 * Gives pointer tests a screen, a log of events and a way to press. Listen adds lines to the log,
 * Press plays one frame of input, and Heard returns the lines.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Someone who points at a screen, and notes what is heard there.</summary>
public abstract class PointerTest : IDisposable
{
    private protected readonly Screen _screen = new();
    private protected readonly List<string> _heard = [];

    public void Dispose() => _screen.Dispose();

    private protected void Listen(SceneObject o, params PointerEventKind[] kinds)
    {
        var trigger = o.Add<EventTrigger>();
        foreach (var kind in kinds) trigger.On(kind, _ => _heard.Add($"{o.Name} {kind}"));
    }

    /// <summary>
    /// Empties the log as well, so a check sees only what came since the last one.
    /// </summary>
    private protected string Heard()
    {
        var text = string.Join(", ", _heard);
        _heard.Clear();
        return text;
    }

    /// <summary>
    /// The input must be set before the frame runs, since that frame delivers it.
    /// </summary>
    private protected void Press(Vector2 pixel, bool isDown)
    {
        (_screen.Host.Platform.Next.Pointer, _screen.Host.Platform.Next.PointerDown) = (pixel, isDown);
        _screen.Host.Frames(1);
    }
}
