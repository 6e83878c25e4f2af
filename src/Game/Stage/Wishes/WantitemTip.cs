using Engine;
using Game.Jobs;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>The picture of a wish.</summary>
public sealed class WantitemTip : Component
{
    private static readonly HashSet<string> PlainDress =
    [
        "bridegroom_shoes_006_04", "bridegroom_jacket_005_02", "bridegroom_jacket_005_03", "bridegroom_jacket_005_04", "bridegroom_jacket_007_03",
        "bridegroom_jacket_007_04", "bridegroom_pants_005_02", "bridegroom_pants_005_03", "bridegroom_pants_005_04", "bridegroom_pants_007_03",
        "bridegroom_pants_007_04",
    ];

    [Setting] public Image MainImage = null!;

    private TaskType _type;

    /// <summary>Clothes whose pictures need no outline.</summary>
    public static IReadOnlySet<string> GetFixedDressId() => PlainDress;

    public static WantitemTip Create(SceneObject parent, TaskItem task)
    {
        var tip = LumoLoad.Instantiate<WantitemTip>("taskItem", parent, TransStayOption.Local)!;
        tip.SetImage(task);
        return tip;
    }

    /// <summary>The first thing wished for, or the kind of task where nothing is named.</summary>
    public void SetImage(TaskItem task)
    {
        _type = task.TaskType;
        if (task.TaskTargetItems.Count > 0) SetImage(task.TaskTargetItems[0]);
        else SetTaskTypeImage();
    }

    public void SetImage(TaskType type, TaskTargetItem target)
    {
        _type = type;
        SetImage(target);
    }

    public void SetImage(TaskTargetItem target) => SetImage(target.IconName);

    /// <summary>Anything of the kind of task that was shown last.</summary>
    public void SetTaskTypeImage() => SetImage(_type.AnyRequestIcon());

    /// <summary>Shows that it came true. On the left, for at the right of its picture lies what explains it: a comb, an eye, a lipstick.</summary>
    public SceneObject AddTick() => Ui.DoneMark(Object, -22, -22, 36);

    public void SetImage(string icon) => MainImage.Sprite = Resources.Load<Sprite>(icon);
}
