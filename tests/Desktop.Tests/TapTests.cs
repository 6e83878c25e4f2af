/*
 * Fakes a click on the X server's pointer and checks that the engine's window hears press and
 * release although both come between two frames. The test opens the shared window first, skips
 * where the pointer is real or libXtst can't be loaded, then taps and reads three phases in a row.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Desktop.Tests;

public sealed partial class TapTests
{
    [Fact]
    public void A_tap_between_two_frames_is_heard_once()
    {
        TestWindow.Open();
        Assert.SkipUnless(VirtualScreen.IsOurs, "the real pointer stays where it is");
        Assert.SkipUnless(NativeLibrary.TryLoad("libXtst.so.6", out _), "nothing here can move a virtual pointer");
        Tap(200, 150);
        PointerPhase[] heard = [TestWindow.Next(), TestWindow.Next(), TestWindow.Next()];
        Assert.Equal([PointerPhase.Pressed, PointerPhase.Released, PointerPhase.None], heard);
    }

    private static void Tap(int x, int y)
    {
        // A null name makes Xlib take the display from DISPLAY, which VirtualScreen sets natively.
        var display = XOpenDisplay(0);
        _ = XTestFakeMotionEvent(display, -1, x, y, 0);
        _ = XSync(display, 0);
        TestWindow.Next();
        TestWindow.Next();
        // Nothing asks for the next phase between press and release, so both wait together.
        _ = XTestFakeButtonEvent(display, 1, 1, 0);
        _ = XTestFakeButtonEvent(display, 1, 0, 0);
        _ = XSync(display, 0);
        _ = XCloseDisplay(display);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discards);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
