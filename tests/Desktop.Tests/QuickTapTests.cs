using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop.Tests;

public sealed partial class QuickTapTests
{
    [Fact]
    public void Taps_that_end_before_the_next_frame_are_heard_each_in_its_place()
    {
        Assert.SkipUnless(NativeLibrary.TryLoad("libXtst.so.6", out _), "there is nothing to pretend a mouse with");
        TestWindow.Open();
        TestWindow.Picture();
        var phases = new List<(PointerPhase, Vector2)>();
        new SceneObject("Watch").Add<Watch>().Phases = phases;
        _display = XOpenDisplay(0);
        Tap(100, 50);
        Tap(200, 100);
        Move(350, 150);
        for (var i = 0; i < 4; i++) TestWindow.Picture();
        // The lowest row of pixels is 0.
        var (first, second) = (new Vector2(100, TestWindow.Height - 1 - 50), new Vector2(200, TestWindow.Height - 1 - 100));
        Assert.Equal(
            [(PointerPhase.Pressed, first), (PointerPhase.Released, first), (PointerPhase.Pressed, second), (PointerPhase.Released, second)], phases);
    }

    /// <summary>A hand needs a moment between its movements.</summary>
    private static void Tap(int x, int y)
    {
        Move(x, y);
        _ = XTestFakeButtonEvent(_display, 1, 1, 0);
        _ = XTestFakeButtonEvent(_display, 1, 0, 0);
        _ = XSync(_display, 0);
        Thread.Sleep(50);
    }

    /// <summary>To a place in the window, wherever that stands on the screen.</summary>
    private static void Move(int x, int y)
    {
        var corner = Raylib.GetWindowPosition();
        _ = XTestFakeMotionEvent(_display, -1, (int)corner.X + x, (int)corner.Y + y, 0);
        _ = XSync(_display, 0);
    }

    private static nint _display;

    private sealed class Watch : Component
    {
        public List<(PointerPhase, Vector2)> Phases { get; set; } = [];

        public override void OnFrame()
        {
            if (Input.Phase != PointerPhase.None) Phases.Add((Input.Phase, Input.Pointer));
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, ulong delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, ulong delay);
}
