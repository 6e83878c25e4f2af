using System.Numerics;

namespace Engine;

/// <summary>The raw state of pointer and keys, as a platform reports it once a frame. Pixels, origin bottom left.</summary>
public sealed class InputFrame
{
    public Vector2 Pointer { get; set; }
    public bool PointerDown { get; set; }
    public bool SecondButtonDown { get; set; }
    public float Wheel { get; set; }
    public bool BackDown { get; set; }
    public bool AnyKeyPressed { get; set; }

    /// <summary>Characters typed since the last frame, with "\b" for the backspace key and "\n" for Enter.</summary>
    public string Typed { get; set; } = "";

    /// <summary>Further fingers, where the window system gives them.</summary>
    public List<TouchPoint> Touches { get; } = [];

    /// <summary>Takes over a simulated state; what happens only once (wheel, text) is used up.</summary>
    public void TakeFrom(InputFrame next)
    {
        (Pointer, PointerDown, SecondButtonDown) = (next.Pointer, next.PointerDown, next.SecondButtonDown);
        (Wheel, BackDown, AnyKeyPressed, Typed) = (next.Wheel, next.BackDown, next.AnyKeyPressed, next.Typed);
        Touches.Clear();
        Touches.AddRange(next.Touches);
        next.UseUp();
    }

    /// <summary>What happens only once has been seen.</summary>
    public void UseUp() => (Wheel, AnyKeyPressed, Typed) = (0, false, "");
}
