using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

internal static partial class MacButton
{
    private const string Graphics = "/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics";
    private const int Hardware = 1, LeftDown = 1, LeftButton = 0;

    private static uint _known = CGEventSourceCounterForEventType(Hardware, LeftDown);

    public static ButtonState Ask()
    {
        var (before, isDown) = (_known, CGEventSourceButtonState(Hardware, LeftButton) != 0);
        _known = CGEventSourceCounterForEventType(Hardware, LeftDown);
        var now = CGEventCreate(0);
        var place = CGEventGetLocation(now);
        CFRelease(now);
        return new ButtonState(isDown, _known != before, new Vector2((float)place.X, (float)place.Y));
    }

    private readonly record struct Point(double X, double Y);

    [LibraryImport(Graphics)]
    private static partial uint CGEventSourceCounterForEventType(int state, int type);

    [LibraryImport(Graphics)]
    private static partial byte CGEventSourceButtonState(int state, int button);

    [LibraryImport(Graphics)]
    private static partial nint CGEventCreate(nint source);

    [LibraryImport(Graphics)]
    private static partial Point CGEventGetLocation(nint e);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial void CFRelease(nint o);
}
