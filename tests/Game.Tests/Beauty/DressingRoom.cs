using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A dressing room under a finger, with the people and clothes that the game ships.</summary>
public abstract class DressingRoom : IDisposable
{
    protected HeadlessHost Player { get; } = PlayedDaysTests.Open(seed: 3);

    protected TaskSystem Job { get; }

    protected List<string> Told { get; } = [];

    protected DressingRoom()
    {
        Job = The<TaskRecordModel>().CurTaskSystems[1];
        The<TaskRecordModel>().CurSelectTask = Job;
        Job.GetRole(GameRoleID.Boy)!.CharacterDressDatas = [.. BasicDataConfig.WeddingSuit_boy[0]];
        Job.GameSecondaryRoleDb.GroomsmanData.CharacterDressDatas = ["bridegroom_shoes_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_002"];
        The<TaskRecordModel>().SaveCurTask();
        The<GameRoleStateModel>().IsFtueFinished = true;
        The<UseItemSignal>().AddListener((type, key) => Told.Add($"{type} {key}"));
    }

    public void Dispose() => Player.Dispose();

    protected static LumoRoleEntity Dressed => The<LumoRoleControl>().CurRole!;

    protected static GameDressupPopupView? Panel => SceneObject.FindFirst<GameDressupPopupView>();

    protected TaskSystem Stored => The<IGameDB>().LoadState<TaskRecordData>()!.CurTaskSystems.Find(j => j.CustomerKey == Job.CustomerKey)!;

    protected void Enter(LumoSceneID scene, TaskType type, params string[] wishes)
    {
        var task = new TaskItem(type, [.. wishes.Select(static w => new TaskTargetItem { TargetItem = w, IconName = "UI/du/du_girl_dress" })]);
        (Job.TaskItemsList, The<TaskRecordModel>().CurStartTaskItem) = ([task], task);
        LumoMainController.EnterScene(scene);
        Settle();
    }

    /// <summary>Until the panel stands and may be touched.</summary>
    protected void Settle()
    {
        Player.Seconds(0.5);
        Assert.True(Player.Until(static () => Panel is not null && LumoMainController.Instance.TouchEnable), $"{SceneHost.Active?.Name} {Panel} {LumoMainController.Instance.TouchEnable}");
    }

    protected void Tap(SceneObject o) => Player.Tap(InterfaceSpace.ToScreen(o.Transform.Position));

    protected void Open(string category)
    {
        Tap(SceneObject.FindAll<GameDressupCategoryButton>().Find(c => c.Name == category)!.Object);
        Settle();
    }

    protected static GameDressupItemButton Item(string id) => SceneObject.FindAll<GameDressupItemButton>().Find(b => b.Name == id)!;

    /// <summary>On the screen, at the height of the chest.</summary>
    protected static Vector2 PlaceOf(LumoRoleEntity person)
    {
        var seen = Camera.Main!.WorldToScreen(person.Transform.Position + new Vector3(0, 1.1f, 0));
        return new Vector2(seen.X, seen.Y);
    }

    protected void TapWhatIsShown()
    {
        Player.Seconds(1);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 7));
        Tap(SceneObject.FindFirst<SimpleClickGuide>()!.Object);
        Player.Seconds(1);
    }
}
