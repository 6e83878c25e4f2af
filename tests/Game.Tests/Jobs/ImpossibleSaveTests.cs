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

    [Theory]
    [InlineData("""{"roleID": 1}, {"roleID": 2}""", true)]
    [InlineData("""{"roleID": 2}""", false)]
    [InlineData("""{"roleID": 1}, null""", false)]
    [InlineData("", false)]
    public void A_wedding_has_a_bride_and_a_groom(string couple, bool isPossible) =>
        Assert.Equal(isPossible, Engine.JsonMapper.FromJson<TaskRecordData>($$"""{"CurTaskSystems": [{"CustomerKey": "a-b", "CustomersRoleData": [{{couple}}]}]}""")!.IsPossible);

    /// <summary>Unknown keys are skipped everywhere: one of them would cost the whole save.</summary>
    [Theory]
    [InlineData("""["a"]""")]
    [InlineData("""{"m_DataList": ["a"]}""")]
    [InlineData("""{"count": 1, "m_DataList": ["a"], "seen": {"a": true}}""")]
    public void Things_that_were_seen_are_known_to_each_version(string text) =>
        Assert.Equal(["a"], Engine.JsonMapper.FromJson<GameAchievementData>(text)!.m_DataList);
}
