using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A program that is killed right after a tap: what the child has chosen is worn when it starts again.</summary>
public sealed class KilledDressingTests : KilledGame
{
    private static TaskSystem Job => The<TaskRecordModel>().CurTaskSystems[1];

    private static LumoRoleEntity Woken(GameRoleID role) =>
        The<GameCoupleControl>().GetOrCreateCouple(Job, useBasicDress: false).First(p => p.Get<CharacterBindInfo>()!.RoleId == role);

    private void Enter(LumoSceneID scene, TaskType type, string wish)
    {
        var task = new TaskItem(type, [new TaskTargetItem { TargetItem = wish, IconName = "UI/du/du_girl_dress" }]);
        The<GameRoleStateModel>().IsFtueFinished = true;
        (The<TaskRecordModel>().CurSelectTask, The<TaskRecordModel>().CurStartTaskItem, Job.TaskItemsList) = (Job, task, [task]);
        LumoMainController.EnterScene(scene);
        Settle();
    }

    private void Settle()
    {
        Player.Seconds(0.5);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<LumoScrollControl>() is not null && LumoMainController.Instance.TouchEnable));
    }

    private void Tap(SceneObject o) => Player.Tap(InterfaceSpace.ToScreen(o.Transform.Position));

    private void Open<T>(Predicate<T> isMeant) where T : Component
    {
        Tap(SceneObject.FindAll<T>().Find(isMeant)!.Object);
        Settle();
    }

    [Fact]
    public void New_clothes_are_worn()
    {
        Job.GetRole(GameRoleID.Boy)!.CharacterDressDatas =
            ["bridegroom_jacket_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_002", "bridegroom_shoes_001_01", "bridegroom_tie_001_01"];
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "shirt");
        Open<GameDressupCategoryButton>(static c => c.Name == "shirt");
        Tap(SceneObject.FindAll<GameDressupItemButton>().Find(static b => b.Name == "bridegroom_shirt_001")!.Object);

        Kill();
        Assert.True(Job.TaskItemsList[0].TaskTargetItems[0].Complete);
        Assert.Equal(["bridegroom_jacket_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_001", "bridegroom_shoes_001_01", "bridegroom_tie_001_a_01"],
            Woken(GameRoleID.Boy).Dress.GetAllDressIds().Where(static id => id.StartsWith("bridegroom", StringComparison.Ordinal)).Order());
    }

    [Fact]
    public void Hair_lipstick_and_flowers_are_there()
    {
        Enter(LumoSceneID.MakeUp, TaskType.BeautyArtist, "Hair");
        Open<MakeupCategoryButton>(static c => c.CategoryData.Category == GameMakeupCategory.Hair);
        var hair = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!;
        var id = hair.Name;
        Tap(hair.Object);
        Kill();
        Assert.True(Woken(GameRoleID.Girl).Dress.ItemIsDressed(id));

        Enter(LumoSceneID.MakeUp, TaskType.BeautyArtist, "Lipstick");
        Open<MakeupCategoryButton>(static c => c.CategoryData.Category == GameMakeupCategory.Lipstick);
        var lipstick = SceneObject.FindAll<MakeupItemButton>().Find(static b => !b.IsSelected)!;
        var index = lipstick.ItemData.index;
        Tap(lipstick.Object);
        Kill();
        Assert.Equal(index, Job.GetRole(GameRoleID.Girl)!.MakeUpData.GetItemData(GameMakeupCategory.Lipstick)!.index);

        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        Open<GameDressupCategoryButton>(static c => c.Name == "bouquets");
        Tap(SceneObject.FindAll<MakeupItemButton>().Find(static b => b.ItemData.index == 3)!.Object);
        Kill();
        Assert.Equal((3, true), (Job.BouquetIndex, Job.TaskItemsList[0].TaskTargetItems[0].Complete));
    }
}
