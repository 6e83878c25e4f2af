using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop.Tests;

/// <summary>
/// A screen in memory for machines without one. It ends by itself when the last window has gone: whoever still listens to a screen that
/// is taken away ends the whole process with an error.
/// </summary>
internal static class VirtualScreen
{
    /// <summary>False when there is neither a screen nor Xvfb to pretend one.</summary>
    public static bool Start()
    {
        if (!OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) return true;
        return Open("-terminate", out var name) is not null && SetNative("DISPLAY", name, 1) == 0;
    }

    /// <summary>None without Xvfb.</summary>
    /// <param name="options">More for Xvfb.</param>
    /// <param name="name">For DISPLAY.</param>
    public static Process? Open(string options, out string name)
    {
        name = "";
        try
        {
            // Xvfb picks a free number and writes it to its standard output.
            var xvfb = Process.Start(new ProcessStartInfo("Xvfb", $"-displayfd 1 -screen 0 800x600x24 -nolisten tcp {options}") { RedirectStandardOutput = true, RedirectStandardError = true })!;
            if (xvfb.StandardOutput.ReadLine() is not { } number) return null;
            name = ":" + number;
            return xvfb;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return null;
        }
    }

    /// <summary>The native window library doesn't see the variables that .NET sets.</summary>
    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetNative(string name, string value, int overwrite);
}
