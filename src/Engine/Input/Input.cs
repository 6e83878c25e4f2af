using System.Numerics;

namespace Engine;

/// <summary>What the player does in this frame. One pointer: the mouse or the first finger.</summary>
public static class Input
{
    private static readonly InputFrame Raw = new();
    private static bool _wasBackDown;

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 Pointer { get; private set; }

    public static Vector2 PointerMove { get; private set; }

    public static PointerPhase Phase { get; private set; }

    public static bool IsPointerDown => Phase is PointerPhase.Pressed or PointerPhase.Held;

    /// <summary>The back key was let go in this frame.</summary>
    public static bool BackReleased { get; private set; }

    /// <summary>Any key or touch went down in this frame.</summary>
    public static bool AnyPressed { get; private set; }

    public static float Wheel => Raw.Wheel;

    public static bool SecondButtonDown => Raw.SecondButtonDown;

    public static string Typed => Raw.Typed;

    /// <summary>Off, further fingers are as if they weren't there.</summary>
    public static bool IsMultiTouch { get; set; } = true;

    public static IReadOnlyList<TouchPoint> Touches => IsMultiTouch ? Raw.Touches : Array.Empty<TouchPoint>();

    internal static void UseUpWheel() => Raw.Wheel = 0;

    internal static void Read(IPlatform platform)
    {
        platform.ReadInput(Raw);
        var wasDown = IsPointerDown;
        PointerMove = Raw.Pointer - Pointer;
        Pointer = Raw.Pointer;
        Phase = (wasDown, Raw.PointerDown) switch
        {
            (false, true) => PointerPhase.Pressed,
            (true, true) => PointerPhase.Held,
            (true, false) => PointerPhase.Released,
            _ => PointerPhase.None,
        };
        BackReleased = _wasBackDown && !Raw.BackDown;
        _wasBackDown = Raw.BackDown;
        AnyPressed = Raw.AnyKeyPressed || Phase == PointerPhase.Pressed;
    }

    internal static void Reset()
    {
        (Pointer, PointerMove, Phase, BackReleased, AnyPressed, _wasBackDown) = (default, default, PointerPhase.None, false, false, false);
        IsMultiTouch = true;
        Raw.TakeFrom(new InputFrame());
    }
}
