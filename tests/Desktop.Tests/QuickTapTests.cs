using System.Runtime.InteropServices;
using Engine;

namespace Desktop.Tests;

public sealed partial class QuickTapTests
{
    [Fact]
    public void A_tap_that_ends_before_the_next_frame_is_heard()
    {
        Assert.SkipUnless(NativeLibrary.TryLoad("libXtst.so.6", out _), "there is nothing to pretend a mouse with");
        TestWindow.Open();
        TestWindow.Picture();
        var phases = new List<PointerPhase>();
        new SceneObject("Watch").Add<Watch>().Phases = phases;
        var display = XOpenDisplay(0);
        _ = XTestFakeMotionEvent(display, -1, 100, 100, 0);
        _ = XTestFakeButtonEvent(display, 1, 1, 0);
        _ = XTestFakeButtonEvent(display, 1, 0, 0);
        _ = XSync(display, 0);
        TestWindow.Picture();
        TestWindow.Picture();
        Assert.Equal([PointerPhase.Pressed, PointerPhase.Released], phases.Where(static phase => phase != PointerPhase.None));
    }

    private sealed class Watch : Component
    {
        public List<PointerPhase> Phases { get; set; } = [];

        public override void OnFrame() => Phases.Add(Input.Phase);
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
