using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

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
        Tap(250, 200);
        Tap(350, 250);
        Move(500, 300);
        for (var i = 0; i < 4; i++) TestWindow.Picture();
        // The window stands somewhere on the screen, and pixels count from its bottom.
        var first = phases[0].Item2;
        var second = first + new Vector2(100, -50);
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

    private static void Move(int x, int y)
    {
        _ = XTestFakeMotionEvent(_display, -1, x, y, 0);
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
