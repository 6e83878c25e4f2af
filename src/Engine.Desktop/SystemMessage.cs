using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A message in a window of the system's own, for when the game can't have one. It waits until somebody has read it.</summary>
internal static class SystemMessage
{
    private const int ErrorSign = 0x10;

    /// <summary>A window that was there for less has not been read: it never opened.</summary>
    private static readonly TimeSpan Glimpse = TimeSpan.FromSeconds(0.5);

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows()) MessageBox(0, text, title, ErrorSign);
        else if (OperatingSystem.IsMacOS())
            TryRun("osascript", "-e", "on run argv", "-e", "display dialog (item 2 of argv) with title (item 1 of argv) buttons {\"OK\"} default button 1 with icon stop", "-e", "end run", title, text);
        else if (HasScreen) _ = TryRun("zenity", "--error", "--no-markup", "--width=420", "--title", title, "--text", text)
            || TryRun("kdialog", "--title", title, "--error", text)
            || TryRun("xmessage", "-center", "-xrm", "*international: true", "-title", title, text.Replace(". ", ".\n", StringComparison.Ordinal));
    }

    private static bool HasScreen => Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };

    /// <summary>Each desktop has a program of its own for this.</summary>
    private static bool TryRun(string program, params string[] arguments)
    {
        var began = Stopwatch.GetTimestamp();
        try
        {
            using var window = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            // Nobody wants to read what it has to say, but it must not have to wait until somebody does.
            window.StandardError.ReadToEnd();
            window.WaitForExit();
            return window.ExitCode == 0 || Stopwatch.GetElapsedTime(began) > Glimpse;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, int kind);
}
