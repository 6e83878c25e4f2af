using Game.Jobs;

namespace Game.Tests;

public sealed class ImpossibleSaveTests
{
    [Theory]
    [InlineData("""{"ScheduleData": {"CurDayNum": 1, "StartDay": 1, "EndDay": 2147483647}}""")]
    [InlineData("""{"ScheduleData": {"CurDayNum": -5, "StartDay": 1, "EndDay": 10}}""")]
    [InlineData("""{"ScheduleData": {"CurDayNum": 1, "StartDay": 1, "EndDay": 10, "ScheduleElements": null}}""")]
    [InlineData("""{"ScheduleData": {"CurDayNum": 1, "StartDay": 1, "EndDay": 10, "ScheduleElements": [null]}}""")]
    [InlineData("""{"ScheduleData": {"CurDayNum": 0, "StartDay": 1, "EndDay": 10}}""")]
    [InlineData("""{"ScheduleDatA": {"CurDayNum": 5, "StartDay": 1, "EndDay": 10}, "RoleLevelData": {"TotalCompleteNum": 6}}""")]
    [InlineData("""{"RoleLevelData": {"ScoreNum": -2147483648}}""")]
    [InlineData("""{"RoleLevelData": null}""")]
    [InlineData("""{"ScheduleData": null}""")]
    public void Values_that_no_game_can_have_saved_are_recognised(string text) =>
        Assert.False(Engine.JsonMapper.FromJson<GameSaveData>(text)!.IsPossible);

    [Fact]
    public void A_new_record_and_one_between_two_cycles_are_possible()
    {
        Assert.True(new GameSaveData().IsPossible);
        Assert.True(new GameSaveData { ScheduleData = { StartDay = 10, CurDayNum = 19, EndDay = 20, NeedNewCircle = true } }.IsPossible);
        Assert.True(new TaskRecordData().IsPossible);
        Assert.False(new TaskRecordData { CurTaskSystems = null! }.IsPossible);
    }
}
