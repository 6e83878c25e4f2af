using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>What the curtain shows on the way: the task that comes next, and the couple that it is for.</summary>
internal static class CurtainPictures
{
    public static CurtainFilling For(LumoSceneID scene)
    {
        var jobs = LumoRoot.GetInstance<TaskRecordModel>();
        var sticker = scene switch
        {
            LumoSceneID.Map => "sticker-home",
            LumoSceneID.Spa or LumoSceneID.MakeUp or LumoSceneID.DressUp or LumoSceneID.DressUpSecondary => TaskPicture(jobs.CurStartTaskItem),
            _ => "sticker-wedding",
        };
        return new CurtainFilling(
            Resources.Load<Sprite>(sticker),
            scene != LumoSceneID.CoverPage && jobs.CurSelectTask is { } job ? [.. job.CustomersRoleData.Select(FacePictures.Of)] : []);
    }

    private static string TaskPicture(TaskItem? task) => task?.TaskType.IconPath() is { Length: > 0 } picture ? picture : "sticker-wedding";
}
