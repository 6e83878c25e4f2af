using Engine;
using Game.Jobs;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Who comes to the office, with the clothes that the game ships.</summary>
public sealed class CustomerTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open(seed: 2);

    public void Dispose() => _player.Dispose();

    /// <summary>Children know people by their clothes and hair.</summary>
    [Theory]
    [InlineData(GameRoleID.Girl)]
    [InlineData(GameRoleID.Boy)]
    public void Nobody_looks_like_the_last_ones(GameRoleID role)
    {
        var people = The<TaskRecordModel>().CurTaskSystems.ConvertAll(j => j.GetRole(role)!);
        Assert.True(people.Count > 8);
        // The first clothes of an ordinary day are shoes.
        foreach (var look in (Func<GameRoleDB, string>[])[static p => string.Join(" ", p.CharacterBasicDressDatas.Skip(1)), static p => p.CharacterDressDatas[0], static p => p.CharacterHairDatas[0]])
            for (var i = 2; i < people.Count; i++) Assert.Equal(3, people[(i - 2)..(i + 1)].Select(look).Distinct().Count());
    }

    [Fact]
    public void Whoever_chose_nothing_marries_in_a_whole_suit() =>
        Assert.All(The<TaskRecordModel>().CurTaskSystems, static j =>
            Assert.Equal(["jacket", "pants", "shirt", "shoes", "tie"], j.GetRole(GameRoleID.Boy)!.CharacterDressDatas.Select(static id => id.Split('_')[1])));

    /// <summary>A tick that is green before anything was done tells nobody what to do.</summary>
    [Fact]
    public void Nobody_comes_in_what_they_wish_for()
    {
        for (var cycle = 0; cycle < 4; cycle++, The<ScheduleManager>().CreateNewCircle())
            Assert.All(The<TaskRecordModel>().CurTaskSystems.ToList(), static job =>
            {
                The<TaskRecordModel>().CurSelectTask = job;
                foreach (var task in (TaskItem[])[.. job.TaskItemsList, .. job.TaskItemsChildList!])
                {
                    The<GameTaskManager>().NoteWhatCameTrue(task);
                    Assert.DoesNotContain(task.TaskTargetItems, static t => t.Complete);
                }
            });
    }

    [Fact]
    public void Nobody_in_a_headscarf_or_turban_wishes_for_other_hair()
    {
        var covered = 0;
        for (var cycle = 0; cycle < 4; cycle++, The<ScheduleManager>().CreateNewCircle())
            foreach (var job in The<TaskRecordModel>().CurTaskSystems)
                foreach (var (role, type) in new[] { (GameRoleID.Girl, TaskType.BeautyArtist), (GameRoleID.Boy, TaskType.BeautyArtist_boy) })
                {
                    if (!job.GetRole(role)!.CharacterHairDatas[0].EndsWith("010_001", StringComparison.Ordinal)) continue;
                    covered++;
                    Assert.DoesNotContain(job.TaskItemsList.Concat(job.TaskItemsChildList!).Where(t => t.TaskType == type).SelectMany(static t => t.TaskTargetItems),
                        static w => w.TargetItem.StartsWith("Hair", StringComparison.Ordinal));
                }
        Assert.True(covered > 0);
    }
}
