/*
 * Checks that the green tick shows the picture of the task that opens next, and that a tap on the
 * picture finishes the current one. Ask puts a task list of the test's choice into the second
 * customer's job and starts its first item. The test then enters that task's scene or opens its
 * preparation popup, and TapPicture waits for the badge, compares its sprite and taps it. Ask has
 * to come first, since the scene and the badge work from the task records.
 */
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Whoever can't read sees on the green tick what opens after it, and a finger on that picture is on the tick.</summary>
public sealed class NextBadgeTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open(seed: 3);

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// A badge counts only while its picture is active, so null means that none is shown even if
    /// the component exists.
    /// </summary>
    private static NextBadge? Badge => SceneObject.FindAll<NextBadge>().Find(static b => b.badge.ActiveSelf);

    private static TaskSystem Ask(params TaskType[] types)
    {
        var job = The<TaskRecordModel>().CurSelectTask = The<TaskRecordModel>().CurTaskSystems[1];
        job.TaskItemsList = [.. types.Select(static t => new TaskItem(t, Wishes(t)))];
        // The started item must be one of the new list, as the tick is expected to complete it and
        // move on from there.
        The<TaskRecordModel>().CurStartTaskItem = job.TaskItemsList[0];
        return job;
    }

    /// <summary>The spa's tick waits for one; this one came true on an earlier visit.</summary>
    private static TaskTargetItem[] Wishes(TaskType type) => type is TaskType.Spa or TaskType.Spa_boy
        ? [new TaskTargetItem { TargetItem = SpaCategory.Perfume.GetTypeName(), IconName = SpaCategory.Perfume.GetTaskSpriteName(), Complete = true }]
        : [];

    private void TapPicture(TaskType expected)
    {
        // The badge can be there before the game accepts touches, so both are awaited before the
        // tap.
        Assert.True(_player.Until(static () => Badge is not null && LumoMainController.Instance.TouchEnable));
        // In the spa somebody sits up first.
        _player.Seconds(3);
        Assert.Same(Resources.Load<Sprite>(expected.AnyRequestIcon()), Badge!.picture.Sprite);
        // The tap takes the way of a real finger through screen coordinates, at the picture's own
        // position.
        _player.Tap(InterfaceSpace.ToScreen(Badge.badge.Transform.Position));
    }

    /// <summary>
    /// The next task isn't simply the next in the list. In the first row Spa follows BeautyArtist,
    /// but its one wish is already complete, so the picture is of DJs.
    /// </summary>
    [Theory]
    [InlineData(TaskType.DJs, TaskType.BeautyArtist, TaskType.Spa, TaskType.DJs)]
    [InlineData(TaskType.BeautyArtist_boy, TaskType.BeautyArtist, TaskType.BeautyArtist_boy)]
    [InlineData(TaskType.Cake, TaskType.GroomSaloon, TaskType.Cake)]
    [InlineData(TaskType.BridalSaloon, TaskType.Bridesmaids, TaskType.BridalSaloon, TaskType.Venue)]
    [InlineData(TaskType.Cake, TaskType.Spa, TaskType.Cake, TaskType.Spa_boy)]
    public void The_picture_is_of_the_task_that_opens(TaskType next, params TaskType[] tasks)
    {
        var job = Ask(tasks);
        LumoMainController.EnterScene(tasks[0].TargetScene());
        TapPicture(next);
        Assert.True(job.TaskItemsList[0].TaskCompleteState);
        Assert.Equal(next, The<TaskRecordModel>().CurStartTaskItem!.TaskType);
    }

    [Fact]
    public void A_preparation_shows_it_too_and_the_last_task_has_none()
    {
        Ask(TaskType.Venue, TaskType.DJs);
        // Collects what each popup reports at its end. It holds a single entry at the last check
        // because the DJ popup still waits for its OK button.
        var ended = new List<bool>();
        Open(TaskType.Venue);
        TapPicture(TaskType.DJs);
        _player.Seconds(1);
        Open(TaskType.DJs);
        Assert.True(SceneObject.FindFirst<WeddingSelectDJView>()!.m_ButtonOK.Object.ActiveInHierarchy);
        Assert.Null(Badge);
        Assert.Equal([true], ended);

        void Open(TaskType type)
        {
            var canvas = new SceneObject("Canvas");
            canvas.Add<Canvas>();
            PreparationPopups.Create(type, canvas, ended.Add);
            _player.Seconds(1);
            SceneObject.FindAll<WeddingSelectItemButton>()[0].OnButtonClick();
            _player.Seconds(1);
        }
    }
}
