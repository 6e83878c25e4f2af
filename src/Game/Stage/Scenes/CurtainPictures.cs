using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>What the curtain shows on the way: the task that comes next, and the couple that it is for.</summary>
internal static class CurtainPictures
{
    public static CurtainFilling For(LumoSceneID scene)
    {
        var jobs = LumoRoot.GetInstance<TaskRecordModel>();
        var sticker = scene switch
        {
            LumoSceneID.CoverPage or LumoSceneID.Intro or LumoSceneID.None => "",
            LumoSceneID.Map => "sticker-home",
            LumoSceneID.Spa or LumoSceneID.MakeUp or LumoSceneID.DressUp or LumoSceneID.DressUpSecondary => jobs.CurStartTaskItem?.TaskType.IconPath() ?? "",
            _ => "sticker-bouquet",
        };
        return new CurtainFilling(
            sticker.Length > 0 ? Resources.Load<Sprite>(sticker) : null,
            sticker.Length > 0 && jobs.CurSelectTask is { } job ? [.. job.CustomersRoleData.Select(FacePictures.Of)] : []);
    }
}
