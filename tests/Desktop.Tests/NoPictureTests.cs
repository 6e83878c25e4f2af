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
            using var game = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [typeof(ConfettiDays.OpenGame).Assembly.Location])
            {
                RedirectStandardError = true,
                Environment = { ["DISPLAY"] = name, ["PATH"] = $"{folder.FullName}:{Environment.GetEnvironmentVariable("PATH")}", ["LC_ALL"] = "de_DE.UTF-8", ["CONFETTI_DATA"] = Path.Combine(folder.FullName, "data") },
            })!;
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
}
