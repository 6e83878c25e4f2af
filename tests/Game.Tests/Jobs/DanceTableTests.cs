using Game.Jobs;
using Game.Wedding;

namespace Game.Tests;

public sealed class DanceTableTests
{
    [Theory]
    [InlineData(WeddingStepType.Classical, 1, "dancestep/classical_07", "dance_c_07_player01", "dance_c_07_player02", "classical_001")]
    [InlineData(WeddingStepType.Modern, 12, "dancestep/modern_12", "dance_s_12_player01", "dance_s_12_player02", "modern_012")]
    [InlineData((WeddingStepType)2, 5, "dancestep/2_05", "", "", "2_005")]
    public void Moves_know_their_art(WeddingStepType type, int index, string picture, string hers, string his, string id)
    {
        var move = new ContestStepData { type = type, index = index };
        Assert.Equal((picture, hers, his, id), (move.TexturePath, move.GetGirlAnimationName(), move.GetBoyAnimationName(), move.GetItemID()));
    }

    [Theory]
    [InlineData(WeddingStepType.Classical, 2, 4, "6 8 10 12 15 17 20")]
    [InlineData(WeddingStepType.Modern, 6, 22, "6 7 9 12 13 16 19")]
    public void Groups_and_moves_belong_to_their_days(WeddingStepType type, int group, int day, string moves)
    {
        Assert.Equal((day, 1, 1), (VowstepDancerConfidData.GetLockLevel(type, group), VowstepDancerConfidData.GetLockLevel(type, 0), VowstepDancerConfidData.GetLockLevel(type, 7)));
        var locks = new StepLockConfigData(type);
        Assert.Equal(moves, string.Join(' ', locks.lockDataList.Select(static l => l.level).Where(static l => l > 0)));
        Assert.Equal(Enumerable.Range(0, 12), locks.GetSortArray(30));
    }

    [Fact]
    public void The_camera_goes_all_its_ways_and_photographs_where_they_are_good()
    {
        var ways = new WeddingCameraConfigData(WeddingStepType.Modern, 1);
        Assert.Equal(6, Enumerable.Range(0, 6).Select(_ => ways.GetAnimationName(ways.RandomIndex)).Distinct().Count());
        Assert.Equal(ways.GetAnimationName(0), ways.GetAnimationName(6));
        Assert.Contains("_ss0", ways.GetRandomCloseAnimationName());
        Assert.Contains("_s0", new WeddingCameraConfigData(WeddingStepType.Modern, 2).GetRandomCloseAnimationName());
        for (var i = 0; i < 100; i++) Assert.True((int)MathF.Round(ways.GetRandomTime(2) * 750) is >= 100 and < 150 or >= 350 and < 365 or >= 600 and < 660);
    }

    /// <summary>Counted in beats of the music, cameras and steps of any tune end together with its bars.</summary>
    [Theory]
    [InlineData(1, 3, 9)]
    [InlineData(2, 3, 9)]
    [InlineData(3, 3, 9)]
    [InlineData(1, 4, 8)]
    [InlineData(2, 4, 8)]
    [InlineData(3, 4, 8)]
    public void Cuts_fall_between_bars(int tune, int beats, int cut)
    {
        var music = DanceMusic.Get(tune)!.CountedIn(beats);
        Assert.Equal(cut, 4 / music.CameraSpeed * music.Tempo / 60, 0.001);
        Assert.Equal(12, 6 / music.Speed * music.Tempo / 60, 0.001);
        Assert.Null(DanceMusic.Get(0));
    }
}
