using ConfettiDays;

namespace Desktop.Tests;

public sealed class OpenGameTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_second_game_calls_the_first_even_when_somebody_has_cleaned_up_in_the_players_folder()
    {
        using (var first = OpenGame.EnterOrCall(_folder)!)
        {
            using var called = new ManualResetEventSlim();
            first.Called += called.Set;
            foreach (var file in Directory.GetFiles(_folder)) File.Delete(file);
            Assert.Null(OpenGame.EnterOrCall(_folder));
            Assert.True(called.IsSet);
        }
        using var next = OpenGame.EnterOrCall(_folder);
        Assert.NotNull(next);
    }

    /// <summary>As on a full disk whose owner has no folder for pictures.</summary>
    [Fact]
    public void A_home_in_which_no_folder_can_be_made_keeps_nobody_from_playing()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There the system makes them.");
        var home = Environment.GetEnvironmentVariable("HOME");
        var file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        Environment.SetEnvironmentVariable("HOME", file);
        try
        {
            using var game = OpenGame.EnterOrCall(GameFolders.Settings.DataFolder);
            Assert.NotNull(game);
        }
        finally
        {
            Environment.SetEnvironmentVariable("HOME", home);
        }
    }
}
