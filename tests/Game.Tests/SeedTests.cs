using Engine;
using Game.Jobs;

namespace Game.Tests;

public sealed class SeedTests
{
    private static string Deal(int seed)
    {
        using var game = new RunningGame(seed);
        return JsonMapper.ToJson(RunningGame.The<TaskRecordModel>().CurTaskSystems, indented: true);
    }

    [Fact]
    public void A_seed_deals_the_same_weddings_again()
    {
        var first = Deal(3);
        Assert.Equal(first, Deal(3));
        Assert.NotEqual(first, Deal(4));
    }
}
