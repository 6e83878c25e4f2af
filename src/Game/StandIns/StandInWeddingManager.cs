/*
 * Plays a short wedding and leaves its result in SaveModule.WeddingResultData. OnFirstFrame makes
 * a fresh result, the venue and the couple, and starts Prepare, which takes the portraits and then
 * sets both at one spot for the kiss. OnLoadingFinished starts Play, which runs the sounds and
 * animations, fills in the rest of the result and goes to the map. Without a selected task it goes
 * there at once.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Shell;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.StandIns;

/// <summary>Stands in for the wedding: the couple kisses at its venue, and the office shows the result.</summary>
public sealed class StandInWeddingManager : GameGenericSceneBase
{
    /// <summary>
    /// Seconds from the start of Play: the kiss is heard at 4.5, and 1.8 later, at 6.3, the scene
    /// ends.
    /// </summary>
    private const double KissSound = 4.5, Length = 6.3;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;

    /// <summary>
    /// Set only when a task is selected; Play starts under the same condition.
    /// </summary>
    private LumoRoleEntity _bride = null!, _groom = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Before the new result takes its place, for after that the old one can't be reached from
        // here.
        SaveModule.WeddingResultData?.ClearAssets();
        SaveModule.WeddingResultData = new WeddingResultData();
        if (TaskRecordModel.CurSelectTask is not { } job) return;
        // Venues 1 to 3 are taken as they are; anything else, such as 0 or 4, becomes 1.
        var venue = job.WeddingData.index_Venue is >= 1 and <= 3 and var index ? index : 1;
        var room = Rooms.Add($"venue_{venue}", "couple");
        CoupleControl.GetOrCreateCouple(job, useBasicDress: false);
        (_bride, _groom) = (CoupleControl.Girl!, CoupleControl.Boy!);
        StartRoutine(Prepare(room.FindBelow("bride")!, room.FindBelow("groom")!));
    }

    /// <summary>Behind the curtain: their portraits, then both at the one place that the kiss starts from.</summary>
    private IEnumerator Prepare(SceneObject bridePlace, SceneObject groomPlace)
    {
        Place(_bride, bridePlace, "player01@common_standby");
        Place(_groom, groomPlace, "player02@common_standby");
        // Two frames pass between the standing pose and the portraits, which are aimed by the head
        // bone.
        yield return null;
        yield return null;
        var result = SaveModule.WeddingResultData!;
        (result.HeadIcon_Boy, result.HeadIcon_Girl) = (TakeHead(_groom), TakeHead(_bride));
        var together = new SceneObject("Couple", Object);
        together.Transform.Position = (bridePlace.Transform.Position + groomPlace.Transform.Position) / 2;
        Place(_bride, together, "player01@wedding_kiss");
        Place(_groom, together, "player02@wedding_kiss");
    }

    private static void Place(LumoRoleEntity person, SceneObject place, string clip)
    {
        // The local values are reset, so that the person stands exactly at the new place and faces
        // its way.
        person.Transform.SetParent(place.Transform, ReparentMode.ResetLocalValues);
        person.Object.SetActive(true);
        person.Animation.SceneAnimData = new QVSceneAnimationData(AnimationConfig.Get(clip));
        person.Animation.SwitchAnimation();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (TaskRecordModel.CurSelectTask is { } job) StartRoutine(Play(job));
        else LumoMainController.EnterScene(LumoSceneID.Map);
    }

    private IEnumerator Play(TaskSystem job)
    {
        LumoAudio.PlaySound("Sfx/Video 1/Ceremony/crowd_cheer_and_clap-1.19");
        // The clips are those that Prepare set last, so the portraits must be done by now.
        _bride.Animation.SwitchAnimation();
        _groom.Animation.SwitchAnimation();
        yield return new WaitSeconds(KissSound);
        LumoAudio.PlaySound("Sfx/Video 1/Ceremony/kiss-1.24");
        yield return new WaitSeconds(Length - KissSound);
        // The result must be complete before the scene changes.
        var result = SaveModule.WeddingResultData!;
        (result.roleName, result.taskData, result.weddingFinishedEnable) = (job.CustomerKey, job, true);
        GameTaskManager.NoteWeddingPlayed();
        LumoMainController.EnterScene(LumoSceneID.Map);
    }

    private static Texture TakeHead(LumoRoleEntity person)
    {
        var picture = new Texture(256, 256) { IsTarget = true, IsSmooth = true };
        // Switched off, for it draws just once, when Render is called below.
        var camera = new SceneObject("Head camera").Add<Camera>(static c => (c.Enabled, c.FieldOfView) = (false, 24));
        var head = person.Body.GetBone(LumoRoleBoneID.Head)!.Position;
        // Ahead of the person, whichever way they are turned; the camera stands 1.1 units out and
        // looks back at the head.
        var front = Vector3.Transform(Vector3.UnitZ, person.Transform.Rotation);
        camera.Transform.LookFrom(head + front * 1.1f + new Vector3(0, 0.1f, 0), head + new Vector3(0, 0.08f, 0));
        camera.Target = picture;
        camera.Render();
        SceneObject.Destroy(camera.Object);
        return picture;
    }
}
