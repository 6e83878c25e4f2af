using System.Diagnostics;
using System.Globalization;
using ConfettiDays;
using Engine;
using Engine.Desktop;
using Raylib_cs;

namespace Bench;

/// <summary>Measures from the start of a process to its first picture, in processes of their own.</summary>
internal static class StartTime
{
    public const string Empty = "--first-empty", Game = "--first-game";

    /// <summary>How much longer the game's first picture takes than that of an empty window; the best of three each.</summary>
    public static double Extra() => Measure(Game) - Measure(Empty);

    private static double Measure(string kind) => Enumerable.Range(0, 3).Min(_ =>
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(StartTime).Assembly.Location, kind]) { RedirectStandardOutput = true })!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return double.Parse(lines[^1], CultureInfo.InvariantCulture);
    });

    public static void Run(string kind)
    {
        if (kind == Empty)
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.None);
            Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint);
            Raylib.InitWindow(1366, 768, "empty");
            Raylib.BeginDrawing();
            Raylib.EndDrawing();
            Tell();
            Raylib.CloseWindow();
            return;
        }
        using var platform = new DesktopPlatform(new DesktopSettings { Title = "game" });
        Host.Start(platform, GameFolders.Settings);
        Registrations.Run();
        if (SceneHost.Names.Any()) SceneHost.Load(0);
        platform.Frame(1 / 60d);
        platform.Frame(1 / 60d);
        Tell();
    }

    private static void Tell() =>
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
}
