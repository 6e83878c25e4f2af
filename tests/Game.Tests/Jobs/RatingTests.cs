using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class RatingTests
{
    [Fact]
    public void Who_never_wants_to_be_asked_for_a_rating_never_is()
    {
        using var game = new RunningGame();
        Assert.False(The<IRateUsService>().NeverShow);
        The<IRateUsService>().Show(userAction: true);
        Assert.True(The<IRateUsService>().NeverShow);
        game.Player.Seconds(181);
        Assert.False(The<IRateUsService>().NeverShow);
        The<IRateUsService>().DialogResultEvent(RateUsDialogResult.Close, neverShow: true, userAction: false);
        game.Restart(properly: false);
        Assert.True(The<IRateUsService>().NeverShow);
    }
}
