using Zelvora.Economy;
using Zelvora.Persistence;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class FriendTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("", null)]
    [InlineData("Ada 90, Ben 60, Cleo 60, Dan 20", "Cleo")]
    [InlineData("Ben 40, Ada 30, Cleo 40", "Ben")]
    public void The_next_friend_to_beat_is_the_closest_above_or_else_the_best_below(string scores, string? next)
    {
        The<ProgressStateModel>().ReportScore(50, notifyOnTopScore: false);
        foreach (var score in scores.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            var name = score.Split(' ')[0];
            The<IGameDB>().SaveSharedState("relationship_state", name, $$$"""{"id":"{{{name}}}","name":"{{{name}}}","progress":{"topScore":{{{score.Split(' ')[1]}}}}}""");
        }
        var friends = The<RelationshipStateModel>();
        Assert.Equal(next, friends.GetNextFriendByScore()?.name);
        Assert.Equal(("", "", "", 0), (friends.GetFriendName("Zoe"), friends.GetFriendImage("Ada"), friends.GetFriendFBNetworkId("Ada"), friends.GetFriendMaxLevel("Zoe")));
    }

    [Fact]
    public void The_player_is_known_to_friends_after_a_restart()
    {
        var player = The<SocialStateModel>();
        Assert.False(player.SetProfileImage(new AssetData("", AssetType.String, "a word")));
        Assert.True(player.SetProfileImage(new AssetData("", AssetType.Image, "https://example.org/me.png")) && player.SetNetworkUserId(SocialNetwork.PlayServices, "7"));
        Assert.False(player.SetNetworkUserId(SocialNetwork.NoNetwork, "7"));
        _game.Restart(properly: true);
        var state = The<SocialStateModel>().GetState();
        Assert.Equal(("https://example.org/me.png", "7"), (state.profileImage.value, state.googlePlayId));
    }
}
