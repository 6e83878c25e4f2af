using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

internal static partial class WindowsButton
{
    private const int MainButton = 1, SecondButton = 2, AreSwapped = 23;

    /// <summary>It counts the buttons of the mouse itself; left-handed people may have them swapped.</summary>
    private static readonly int Button = GetSystemMetrics(AreSwapped) != 0 ? SecondButton : MainButton;

    public static ButtonState Ask()
    {
        // The lowest bit: pressed since the last question; the highest: down now.
        var state = GetAsyncKeyState(Button);
        GetCursorPos(out var place);
        return new ButtonState(state < 0, (state & 1) != 0, new Vector2(place.X, place.Y));
    }

    private readonly record struct Point(int X, int Y);

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("user32")]
    private static partial int GetCursorPos(out Point place);
}
