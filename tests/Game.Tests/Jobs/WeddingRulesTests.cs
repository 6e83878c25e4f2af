using Game.Jobs;
using Game.Wedding;
using static Game.Jobs.WeddingResultType;

namespace Game.Tests;

/// <summary>What a wedding is worth, and what is left to chance.</summary>
public sealed class WeddingRulesTests
{
    /// <summary>Each wish of a task came true (+) or not (-); tasks in brackets were not finished.</summary>
    [Theory]
    [InlineData("BridalSaloon+ GroomSaloon+ Cake", 45, Amazing)]
    [InlineData("BridalSaloon+ (GroomSaloon-) Cake", 35, Excellent)]
    [InlineData("BridalSaloon+ (GroomSaloon+) Cake", 35, Amazing)]
    [InlineData("BridalSaloon+- Spa-", 25, Great)]
    [InlineData("BridalSaloon+ (GroomSaloon-) (Spa-) (Venue)", 10, Good)]
    [InlineData("BridalSaloon+++ (GroomSaloon-) (Venue)", 30, Great)]
    [InlineData("DJs", 10, Excellent)]
    [InlineData("BridalSaloon++++++", 60, Good)]
    [InlineData("", 0, Good)]
    public void Wishes_decide_score_and_rating(string tasks, int score, WeddingResultType rating)
    {
        var result = new WeddingResultData { taskData = new TaskSystem { TaskItemsList = Read(tasks), TaskItemsChildList = Read("Spa+") } };
        Assert.Equal((score, rating), (result.GetResultScore(), result.GetResultType()));
        Assert.Equal((score, score + 25), (result.GetScore(isFtueFinished: false), result.GetScore(isFtueFinished: true)));
    }

    private static List<TaskItem> Read(string tasks) => [.. tasks.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static text =>
    {
        var task = text.Trim('(', ')');
        var wishes = task.Where(static c => c is '+' or '-').Select(static c => new TaskTargetItem { Complete = c == '+' });
        return new TaskItem(Enum.Parse<TaskType>(task.TrimEnd('+', '-')), [.. wishes]) { TaskCompleteState = text[0] != '(' };
    })];

    [Fact]
    public void Each_game_has_its_turn_and_none_comes_twice_in_a_row()
    {
        var games = new WeddingGameRandom();
        List<string> played = [.. Enumerable.Range(0, 41).Select(_ => games.GetSceneName())];
        Assert.Equal(3, played[..3].Distinct().Count());
        for (var i = 3; i < played.Count; i += 2) Assert.Equal(3, played.GetRange(i - 1, 3).Distinct().Count());
    }

    [Theory]
    [InlineData(WGPhotoType.Type_02, 1, 2.2333)]
    [InlineData(WGPhotoType.Type_0104, 1, 0.8)]
    [InlineData(WGPhotoType.Type_0204, 2, 1.4333)]
    [InlineData(WGPhotoType.Type_06, 2, 1.6667)]
    [InlineData(WGPhotoType.Type_06, 9, 1)]
    public void Shutters_wait_for_the_pose(WGPhotoType type, int index, double seconds) =>
        Assert.Equal(seconds, new WGPhotoItemData { type = type, index = index }.GetShootTime(), 0.001);
}
