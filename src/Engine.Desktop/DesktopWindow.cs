using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Opens the window, or ends the process with one plain message where there is no screen or no OpenGL.</summary>
internal static unsafe class DesktopWindow
{
    public const int NoPicture = 3;

    private static readonly int[] FatalErrors = [65542, 65543, 65545, 65550];

    /// <summary>None once the window is open.</summary>
    private static DesktopSettings? _opening;

    /// <summary>
    /// Before other threads start: only one at a time can load libraries, and on an old disk the window would come seconds later if it had to
    /// queue for its own.
    /// </summary>
    public static void Prepare(DesktopSettings settings)
    {
        Raylib.SetTraceLogCallback(&OnRaylibSays);
        // A minimised window keeps its loop running, which rests by itself but still hears when the system ends.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        if (settings.IsSmooth) flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
    }

    public static void Open(DesktopSettings settings)
    {
        _opening = settings;
        var screen = LateScreen.Await();
        Raylib.InitWindow(settings.Width, settings.Height, settings.Title);
        LateScreen.Release(screen);
        _opening = null;
        LostScreen.Watch();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 480);
        if (settings.FitsScreen) Fit(settings);
    }

    /// <summary>On finely dotted screens the window grows with everything else; on small ones it fills them.</summary>
    private static void Fit(DesktopSettings settings)
    {
        // Room for the title and for the desktop's own bar.
        const int Frame = 90;
        var scale = OperatingSystem.IsMacOS() ? 1 : Math.Max(1, Raylib.GetWindowScaleDPI().Y);
        var (width, height) = ((int)(settings.Width * scale), (int)(settings.Height * scale));
        var screen = Raylib.GetCurrentMonitor();
        var (free, freeHeight) = (Raylib.GetMonitorWidth(screen) - width, Raylib.GetMonitorHeight(screen) - Frame - height);
        if (free < 0 || freeHeight < 0)
        {
            // Where no desktop runs, nothing answers the wish to fill the screen, and a part of the picture would lie beside it.
            Raylib.SetWindowSize(Math.Min(width, Raylib.GetMonitorWidth(screen)), Math.Min(height, Raylib.GetMonitorHeight(screen)));
            var corner = Raylib.GetMonitorPosition(screen);
            Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
            Raylib.MaximizeWindow();
            return;
        }
        if (scale == 1) return;
        Raylib.SetWindowSize(width, height);
        // The place is that of the picture, which has the title above it.
        var origin = Raylib.GetMonitorPosition(screen);
        Raylib.SetWindowPosition((int)origin.X + free / 2, (int)origin.Y + (Frame + freeHeight) / 2);
    }

    public static void ShowIcon(string file)
    {
        if (!File.Exists(file)) return;
        var icon = Raylib.LoadImage(file);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnRaylibSays(int level, sbyte* text, sbyte* args)
    {
        if (level < (int)TraceLogLevel.Warning) return;
        var message = Logging.GetLogMessage(new IntPtr(text), new IntPtr(args));
        // The sound device opens at the same time, and a game without it is only silent.
        if (message.StartsWith("AUDIO", StringComparison.Ordinal)) return;
        // Opening goes on after a failure and then crashes, so this is the last moment to leave in good order.
        if (_opening is { } settings && IsFatal(message))
        {
            Console.Error.WriteLine($"{settings.Title} can't open a window: there is no screen, or no OpenGL 3.3 ({message}).");
            Console.Error.Flush();
            Guard.Call(settings, static s =>
            {
                if (s.NoPictureText is { } explain) SystemMessage.Show(s.Title, explain());
            });
            Exit(NoPicture);
        }
        if (_opening is not null) return;
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }

    /// <summary>The numbers are the window library's: no OpenGL, none of that version or format, no screen.</summary>
    private static bool IsFatal(string message) =>
        message.Contains("Failed to initialize", StringComparison.OrdinalIgnoreCase)
        || FatalErrors.Any(number => message.StartsWith($"GLFW: Error: {number}", StringComparison.Ordinal));

    /// <summary>Ends at once: in the middle of a native call nothing else may run any more.</summary>
    private static void Exit(int code)
    {
        if (OperatingSystem.IsWindows()) Environment.Exit(code);
        else LeaveNow(code);
    }

    [DllImport("libc", EntryPoint = "_exit")]
    private static extern void LeaveNow(int code);
}
