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
}
