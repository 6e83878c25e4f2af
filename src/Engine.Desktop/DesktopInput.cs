using System.Diagnostics;
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Reads mouse, fingers and keys; the engine counts pixels from the bottom.</summary>
internal static class DesktopInput
{
    /// <summary>On a busy computer the thread that hears the mouse may be so much behind raylib.</summary>
    private static readonly TimeSpan Behind = TimeSpan.FromSeconds(0.3);

    private static readonly StringBuilder Typing = new();

    /// <summary>When raylib first knew of a press or release that nobody has told yet.</summary>
    private static long? _isAheadSince;

    public static void Read(InputFrame input)
    {
        ReadPointer(input);
        input.SecondButtonDown = Raylib.IsMouseButtonDown(MouseButton.Right);
        input.Wheel = Raylib.GetMouseWheelMove();
        input.BackDown = Raylib.IsKeyDown(KeyboardKey.Escape);
        input.AnyKeyPressed = false;
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            input.AnyKeyPressed = true;
            // It may be up again already.
            input.BackDown |= key == (int)KeyboardKey.Escape;
        }
        ReadTyping(input);
        input.Touches.Clear();
        // The first finger is the pointer already.
        for (var i = 1; i < Raylib.GetTouchPointCount(); i++)
            input.Touches.Add(new TouchPoint(Raylib.GetTouchPointId(i), FromTop(Raylib.GetTouchPosition(i))));
    }

    /// <summary>One press or release a frame, each where it happened, so that two quick clicks hit two things; otherwise as things stand now.</summary>
    private static void ReadPointer(InputFrame input)
    {
        while (ButtonWatch.TryTake(out var change))
        {
            // raylib may have told it already, or it was meant for another window.
            var place = FromTop(change.Place - Raylib.GetWindowPosition());
            if (change.IsDown == input.PointerDown || (change.IsDown && !IsOurs(place))) continue;
            (input.Pointer, input.PointerDown) = (place, change.IsDown);
            _isAheadSince = null;
            return;
        }
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isDown != input.PointerDown && ButtonWatch.HasHeard)
        {
            // The mouse may be elsewhere by now: a tap would end as a drag, and then be heard once more.
            _isAheadSince ??= Stopwatch.GetTimestamp();
            if (Stopwatch.GetElapsedTime(_isAheadSince.Value) < Behind) return;
        }
        _isAheadSince = null;
        (input.Pointer, input.PointerDown) = (FromTop(Raylib.GetMousePosition()), isDown);
    }

    /// <summary>Also the very click that brings the window to the front.</summary>
    private static bool IsOurs(Vector2 place) =>
        (Raylib.IsWindowFocused() || Raylib.IsCursorOnScreen()) && Vector2.Clamp(place, Vector2.Zero, new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())) == place;

    private static Vector2 FromTop(Vector2 point) => point with { Y = Raylib.GetScreenHeight() - 1 - point.Y };

    private static void ReadTyping(InputFrame input)
    {
        Typing.Clear();
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (Rune.IsValid(letter)) Typing.Append(new Rune(letter).ToString());
        if (IsTyped(KeyboardKey.Backspace)) Typing.Append('\b');
        if (IsTyped(KeyboardKey.Enter) || IsTyped(KeyboardKey.KpEnter)) Typing.Append('\n');
        input.Typed = Typing.Length == 0 ? "" : Typing.ToString();
    }

    private static bool IsTyped(KeyboardKey key) => Raylib.IsKeyPressed(key) || Raylib.IsKeyPressedRepeat(key);
}
