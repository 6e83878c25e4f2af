using System.Diagnostics;

namespace Desktop.Tests;

public sealed class NoPictureTests
{
    [Fact]
    public void Where_the_game_can_have_no_window_a_message_of_the_systems_says_why_in_the_players_language()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here a screen without OpenGL can be pretended.");
        var folder = Directory.CreateTempSubdirectory("confetti-");
        // Stands in for the desktop's own program.
        var program = Path.Combine(folder.FullName, "zenity");
        File.WriteAllText(program, $"#!/bin/sh\necho \"$@\" > \"{folder.FullName}/said\"");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        using var screen = VirtualScreen.Open("-extension GLX", out var name);
        if (screen is null) Assert.Skip("There is no Xvfb.");
        try
        {
            using var game = Start(folder, name);
            Assert.Single(game.StandardError.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries));
            game.WaitForExit();
            Assert.Equal(3, game.ExitCode);
            Assert.Contains("kann sein Fenster nicht öffnen", File.ReadAllText(Path.Combine(folder.FullName, "said")));
        }
        finally
        {
            screen.Kill();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>As when the computer has only just started, or is very busy.</summary>
    [Fact]
    public void A_screen_that_comes_a_little_later_than_the_game_still_gets_its_window()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere the screen is there first.");
        // Those that Xvfb picks itself, for other tests, begin at 0.
        var name = $":{1000 + Environment.ProcessId % 30000}";
        var folder = Directory.CreateTempSubdirectory("confetti-");
        using var game = Start(folder, name);
        Thread.Sleep(1500);
        using var screen = VirtualScreen.Open(name, out _);
        try
        {
            Assert.SkipWhen(screen is null, "There is no Xvfb.");
            // Beyond its window, the game makes its store.
            var store = Path.Combine(folder.FullName, "data", "DB");
            Assert.True(SpinWait.SpinUntil(() => game.HasExited || Directory.Exists(store), TimeSpan.FromSeconds(60)));
            Assert.False(game.HasExited);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            screen?.Kill();
            folder.Delete(recursive: true);
        }
    }

    private static Process Start(DirectoryInfo folder, string screen) =>
        Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [typeof(ConfettiDays.OpenGame).Assembly.Location])
        {
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = screen, ["PATH"] = $"{folder.FullName}:{Environment.GetEnvironmentVariable("PATH")}", ["LC_ALL"] = "de_DE.UTF-8", ["CONFETTI_DATA"] = Path.Combine(folder.FullName, "data") },
        })!;
}
