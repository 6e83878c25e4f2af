using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Lumora.App;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The spa under a finger, in a program that can be killed.</summary>
public abstract class SpaRoom : KilledGame
{
    /// <summary>On the faces, when the last tool had nothing left to do and was still in the hand.</summary>
    protected List<SpaCategory> Stored { get; private set; } = [];

    /// <summary>As if the player had come from the office for a task with one wish.</summary>
    /// <param name="couple">Which of the stored ones.</param>
    protected TaskItem Enter(TaskType type, SpaCategory wish, int couple = 0)
    {
        var jobs = The<TaskRecordModel>();
        var job = jobs.CurSelectTask = jobs.CurTaskSystems[couple];
        var task = new TaskItem(type, new TaskTargetItem { TargetItem = wish.GetTypeName(), IconName = wish.GetTaskSpriteName() });
        job.TaskItemsList.Clear();
        job.TaskItemsList.Add(task);
        jobs.CurStartTaskItem = task;
        LumoMainController.EnterScene(LumoSceneID.Spa);
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Spa" && LumoMainController.Instance.TouchEnable));
        Assert.True(Player.Until(static () => SpaData.Instance.HaveSelectRole && LumoMainController.Instance.TouchEnable, 5));
        Player.Seconds(1.5);
        return task;
    }

    protected static LumoUINormalButton? Find(Func<LumoUINormalButton, bool> test) => SceneObject.FindAll<LumoUINormalButton>().Find(b => test(b));

    protected static LumoUINormalButton? Next => Find(static b => b.UseButtonID && b.ButtonID == LumoUIButtonID.Common_Complete);

    /// <summary>Takes everything where it wants to go until a step is done.</summary>
    protected void Do(SpaCategory step)
    {
        for (var tries = 0; !SpaData.CharacterControl.finishList.Contains(step); tries++)
        {
            Assert.True(tries < 20, $"{step} is never done");
            var things = SceneObject.FindAll<IDragGoal>().FindAll(static t => t.Goal is not null);
            things.RemoveAll(t => step != SpaCategory.Pimple && t is SpaDragButton tool && tool.m_category != step);
            if (things.Count > 0) Bring(things.Find(static t => t is GameSpaNozzleItemView) ?? things[0]);
            // What was taken somewhere may still fly, and the next tools come.
            Player.Seconds(1.2);
        }
    }

    protected void Bring(IDragGoal thing)
    {
        if (thing.WorksInHand) Player.Drag(thing.Grip, () => thing.Goal is { } goal ? goal : Look(), 15, 40);
        else
        {
            Player.Drag(thing.Grip, thing.Goal!.Value, 15);
            Look();
        }
    }

    /// <summary>What would be left if the game ended now.</summary>
    private Vector2? Look()
    {
        Stored = The<IGameDB>().LoadState<TaskRecordData>()!.CurTaskSystems.Find(static j => j.CustomerKey == The<TaskRecordModel>().CurSelectTask!.CustomerKey)!.SpaDone;
        return null;
    }
}
