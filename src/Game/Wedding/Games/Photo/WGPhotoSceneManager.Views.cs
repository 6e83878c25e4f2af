using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>From where the photo studio is seen, and photographs are taken.</summary>
public sealed partial class WGPhotoSceneManager
{
    /// <summary>The one place that shows everything from near.</summary>
    private const int WidePlace = 7;
    private const float WideLens = 47, Lens = 35;

    /// <summary>Edges between which people stand at rest, see <see cref="GroupFrame"/>: above what is chosen from, or the floor, and beside the pause.</summary>
    private const float PosesEdge = -0.47f, FloorEdge = -0.85f, HairEdge = 0.8f, PauseEdge = 0.26f;

    /// <summary>Down to there hems and shoes may come, so that a strip of floor lies between them and what is chosen from.</summary>
    private const float HemsEdge = 0.43f;

    /// <summary>While the player is asked and while they choose a pose, people are the picture: only a little air is left above them.</summary>
    private const float AirEdge = 0.92f, AirBeside = 0.05f;

    /// <summary>In a narrow window people are small while he falls: they stand low, below painted paper rather than above empty floor.</summary>
    private const float FloorBeforeFall = 0.2f;

    /// <summary>The highest of raised arms may come to there while people pose, and what a pose of two needs.</summary>
    private const float ArmsEdge = 0.94f;
    private static readonly Vector3 CoupleRoom = new(0.96f, 1.72f, 0);

    /// <summary>Beside the photographer there is none of it: not far from him the painted paper ends.</summary>
    private const float AirBeforePhotographer = 1;

    /// <summary>Of the air above and below friends, the share below their shoes: what wide places cut off a high photograph is floor, not faces.</summary>
    private const float FriendsFloor = 0.82f;

    /// <summary>The same for two, who are cut above their hems, and for two in the air, seen from the third place.</summary>
    private const float CoupleFloor = 0.25f, JumpFloor = 0.65f;
    private const int KissPlace = 2, JumpPlace = 3;

    /// <summary>From the kiss's place the middle of the painted paper would lie behind the bride's head: half a heart would look out of her hair.</summary>
    private const float AsideForKiss = 0.42f;

    /// <summary>By then the first friend stands on the highest step.</summary>
    private const float StepBackSeconds = 0.45f;

    /// <summary>Of the place that photographs are taken from; 0 at rest.</summary>
    private int m_CameraIndex;

    private void ShowAboveCards() =>
        ShowPeople(new GroupFrame(PosesEdge, AirEdge, m_MainCamera.Aspect - AirBeside) { Depth = HemsEdge }.AddHems(m_RoleControl.Shown.Select(static p => p.Object)));

    /// <summary>Friends are going to pop up on high steps: nobody does so with their head above the picture.</summary>
    private void StepBack()
    {
        backdrops.Widen(true, StepBackSeconds);
        MoveMainCamera(m_DefaultTrans, PlaceFor(m_DefaultTrans.Object, FramePosing(m_RoleControl.RoomFor(m_ItemData.type))), StepBackSeconds);
    }

    /// <param name="room">Of the pose, to both sides and up.</param>
    /// <param name="roomLeft">See <see cref="GroupFrame.RoomLeft"/>.</param>
    private GroupFrame FramePosing(Vector3 room, float roomLeft = 0.5f) =>
        new GroupFrame(FloorEdge, ArmsEdge) { RoomBelow = 0.1f, RoomLeft = roomLeft }.AddRoom(m_RoleControl.m_MainPalace.Transform.Position, room);

    /// <summary>The photographer's camera takes its place, the main one looks over his shoulder.</summary>
    private void MoveCamera(int camera_index)
    {
        if (camera_index == m_CameraIndex) return;
        m_CameraIndex = camera_index;
        var (camera, place) = (m_ShootCamera.Transform, m_CameraShootPositionArray[camera_index - 1]);
        (camera.Position, camera.Rotation) = (place.Position, place.Rotation);
        m_ShootCamera.FieldOfView = camera_index == WidePlace ? WideLens : Lens;
        var (view, room) = WGPhotoConfig.KindOf(m_ItemData.type) == PhotoType.Double ? (coupleView, CoupleRoom) : (m_ShootTrans, m_RoleControl.RoomFor(m_ItemData.type));
        backdrops.Widen(true, StepBackSeconds);
        MoveMainCamera(view, PlaceFor(view.Object, FramePosing(room, AirBeforePhotographer).Add(m_RoleControl.PostFace, WGPhotoRoleControl.PostRoom)));
    }

    protected override void Aim()
    {
        m_RoleControl.StepOut();
        backdrops.Fit(isPhotographed: true, m_ItemData.sortIndex == KissPlace ? AsideForKiss : 0);
        if (WGPhotoConfig.KindOf(m_ItemData.type) == PhotoType.Friends)
            FrameCrowd(m_RoleControl.Shown, GroupFrame.Bust, FriendsFloor);
        else if (m_ItemData.sortIndex == JumpPlace) FramePose(m_RoleControl.Shown, GroupFrame.Half, JumpFloor, isWhole: true);
        else FramePose(m_RoleControl.Shown, GroupFrame.Half, CoupleFloor, isWhole: false);
        m_RoleControl.LookInto(m_ShootCamera.Transform.Position);
    }

    protected override void Release()
    {
        backdrops.Fit(isPhotographed: false);
        m_RoleControl.LookBack();
    }

    /// <summary>Everybody is to be seen, and the photographer's fall beside them.</summary>
    private void MoveDefault()
    {
        ShowPeople(new GroupFrame(FloorEdge, HairEdge, m_MainCamera.Aspect - PauseEdge) { RoomBelow = FloorBeforeFall }
            .AddRoom(WGPhotoRoleControl.FallMiddle, WGPhotoRoleControl.FallRoom).Add(WGPhotoRoleControl.LampHood));
        backdrops.Widen(false, maxTime);
    }

    /// <param name="frame">Of those who stand there now.</param>
    private void ShowPeople(GroupFrame frame)
    {
        m_CameraIndex = 0;
        frame.Add(m_RoleControl.Shown.Select(static p => p.Object), GroupFrame.Whole);
        MoveMainCamera(m_DefaultTrans, PlaceFor(m_DefaultTrans.Object, frame));
    }

    private void MoveMainCamera(Transform to, Vector3 place, float mostSeconds = float.MaxValue)
    {
        var camera = m_MainCamera.Object;
        Tweens.Cancel(camera);
        var seconds = Math.Min(mostSeconds, Math.Clamp(Vector3.Distance(camera.Transform.Position, place) / camera_move_speed, minTime, maxTime));
        Tweens.Move(camera, place, seconds).With(Ease.OutSine);
        Tweens.Rotate(camera, to.Euler, seconds).With(Ease.OutSine);
        if (to.Object.Get<VirtualCamera>() is { } view)
            Tweens.Value(m_MainCamera.FieldOfView, view.FieldOfView, seconds, lens => m_MainCamera.FieldOfView = lens, camera).With(Ease.OutSine);
    }
}
