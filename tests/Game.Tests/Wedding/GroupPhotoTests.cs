/*
 * Plays the wedding's photograph scene from outside, mostly as a player would: a tap on a kind of
 * picture, a tap on a pose, then the wait for the shutter and the card editor. Tap carries the
 * input, and both Choose overloads only tell it which button to look for. The game runs only while
 * Player is told to let time pass, so the waits between steps belong to the tests. A kind has to
 * be chosen before a pose, because Choose for a pose waits for a button of that type.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class GroupPhotoTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so a theory row also starts with
    /// its own game in the photograph scene, and Dispose ends it.
    /// </summary>
    private readonly WeddingGame _game = new(LumoSceneID.WeddingPhoto);

    public void Dispose() => _game.Dispose();

    private void Tap(Func<LumoUINormalButton, bool> which)
    {
        // Looked up afresh on every call, so the tap goes to where the button is after the pause
        // of 0.7 seconds and not to where it was when first seen.
        LumoUINormalButton? Find() => SceneObject.FindAll<LumoUINormalButton>().Find(b => which(b));
        Assert.True(_game.Player.Until(() => Find() is not null && LumoMainController.Instance.TouchEnable, 10));
        _game.Player.Seconds(0.7);
        _game.Player.Tap(InterfaceSpace.ToScreen(Find()!.Transform.Position));
    }

    private void Choose(PhotoType type) => Tap(b => b is PhotoSelectTypeItem kind && kind.ButtonData == type);

    /// <summary>
    /// A button without ButtonData doesn't match, so one that isn't filled yet is waited for
    /// instead of causing an exception.
    /// </summary>
    private void Choose(WGPhotoType type, int index) => Tap(b => b is WGPhotoItemButton { ButtonData: { } pose } && pose.type == type && pose.index == index);

    private bool IsEditing() => _game.Player.Until(static () => SceneObject.FindFirst<CardEditManager>() is not null, 20);

    [Fact]
    public void Who_wants_no_photograph_can_go_on_to_the_card()
    {
        var manager = SceneObject.FindFirst<WGPhotoSceneManager>()!;
        _game.Player.Seconds(4);
        // Hidden twice on purpose: the second call finds nobody left to hide and must still leave
        // PhotoRole null and the way to the card open.
        manager.HidePhotoRole();
        manager.HidePhotoRole();
        _game.Player.Frames(2);
        Assert.Null(SceneObject.FindFirst<WGPhotoRoleControl>()!.PhotoRole);
        manager.ShowFinishButton();
        Tap(b => b == manager.m_ButtonFinish);
        Assert.True(IsEditing());
        var editor = SceneObject.FindFirst<CardEditManager>()!;
        editor.PlayOk(editor.m_ButtonOk);
        Assert.True(_game.IsInOffice());
    }

    [Fact]
    public void A_hand_shows_who_hesitates_the_question_and_then_a_pose()
    {
        The<GameRoleStateModel>().IsFtueFinished = true;
        Assert.True(_game.Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 15));
        Choose(PhotoType.Friends);
        // The hand at the question would satisfy a plain search straight away. Only one with no
        // PhotoSelectTypeView among its parents counts as having moved on.
        Assert.True(_game.Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is { } hand && hand.Object.GetInParents<PhotoSelectTypeView>() is null, 15));
    }

    [Fact]
    public void Poses_wait_without_using_memory()
    {
        Choose(PhotoType.Friends);
        _game.Player.Seconds(3);
        Assert.Equal(0, _game.BytesOfWaiting());
    }

    /// <summary>How much of the screen's height a metre takes where somebody stands.</summary>
    private static float SizeOf(LumoRoleEntity person)
    {
        // Both points go through the same camera, so the difference grows as the person stands
        // nearer. A head at 0.8 of the height with the point a metre below it at 0.3 gives 0.5.
        var (camera, place) = (SceneObject.FindFirst<WGPhotoSceneManager>()!.m_MainCamera, person.Body.GetBone(LumoRoleBoneID.Head)!.Position);
        return camera.WorldToViewport(place).Y - camera.WorldToViewport(place - Vector3.UnitY).Y;
    }

    private static int Count(List<LumoRoleEntity> friends) => friends.Count(static f => f.Object.ActiveInHierarchy);

    /// <summary>
    /// After the pose come bride, groom, boys and girls: Type_0104 expects the bride without the
    /// groom among four boys, and Type_06 both of them with two boys and two girls.
    /// </summary>
    [Theory]
    [InlineData(WGPhotoType.Type_02, 3, true, true, 0, 0)]
    [InlineData(WGPhotoType.Type_0104, 1, true, false, 4, 0)]
    [InlineData(WGPhotoType.Type_0204, 2, false, true, 0, 4)]
    [InlineData(WGPhotoType.Type_06, 2, true, true, 2, 2)]
    public void Everybody_of_an_arrangement_poses_and_the_picture_is_there_for_the_card(WGPhotoType type, int index, bool hasBride, bool hasGroom, int boys, int girls)
    {
        var kind = WGPhotoConfig.KindOf(type);
        Choose(kind);
        _game.Player.Seconds(1.2);
        var poses = SceneObject.FindAll<WGPhotoItemButton>();
        Assert.Equal(WGPhotoConfig.GetPoseCount(kind), poses.Count);
        Assert.All(poses, p => Assert.Equal(kind, WGPhotoConfig.KindOf(p.ButtonData!.type)));

        Choose(type, index);
        _game.Player.Seconds(1);
        var (people, couple) = (SceneObject.FindFirst<WGPhotoRoleControl>()!, The<GameCoupleControl>());
        Assert.Equal((hasBride, hasGroom), (couple.Girl!.Object.ActiveInHierarchy, couple.Boy!.Object.ActiveInHierarchy));
        Assert.Equal((boys, girls), (Count(people.boyList), Count(people.girlList)));

        var shots = SceneObject.FindFirst<WGPhotoSceneManager>()!.m_CardMakerControl;
        var (release, isTaken) = (shots.Release!, false);
        // Wrapped so that the people are checked at the moment of the shutter, before the real
        // release runs. isTaken is set last, so it becomes true only when the check and the
        // release have both come through.
        shots.Release = () =>
        {
            Assert.All(people.Shown, WeddingGame.AssertPhotographed);
            release();
            isTaken = true;
        };
        Assert.True(_game.Player.Until(() => isTaken, 8));
        // The photographer stands nearer, but the couple is the picture.
        if (kind == PhotoType.Double) Assert.InRange(SizeOf(couple.Girl), Math.Max(0.45f, SizeOf(people.PhotoRole!) / 1.6f), 0.6f);

        Assert.True(IsEditing());
        Assert.Single(SceneObject.FindAll<CardEditDragButton>());
        var editor = SceneObject.FindFirst<CardEditManager>()!;
        editor.PlayOk(editor.m_ButtonOk);
        Assert.True(_game.IsInOffice());
    }

    [Fact]
    public void The_photographers_shadow_stays_on_the_floor_below_him_when_he_falls()
    {
        Choose(PhotoType.Double);
        Choose(WGPhotoType.Type_02, 1);
        var photographer = SceneObject.FindFirst<WGPhotoRoleControl>()!.PhotoRole!;
        var (shadow, belly) = (photographer.Shadow!.Transform, photographer.Body.GetBone(LumoRoleBoneID.Body)!);
        Assert.True(_game.Player.Until(() => belly.Position.Y < 0.3f, 15), "He doesn't fall");
        // Turning about the vertical leaves this at 1, while a shadow that tipped over with the
        // body by 90 degrees would give 0.
        Assert.Equal(1, Vector3.Transform(Vector3.UnitY, shadow.Rotation).Y, 0.001f);
        // Only the height is replaced: a belly at (1, 0.25, 2) wants the shadow within 0.01 of (1,
        // 0.03, 2).
        Assert.Equal(0, Vector3.Distance(belly.Position with { Y = 0.03f }, shadow.Position), 0.01f);
    }

    /// <summary>At the question, in the middle of a pose, as the photographer falls, and at the card.</summary>
    [Theory]
    [InlineData(0.1, false)]
    [InlineData(3.3, false)]
    [InlineData(0.2, true)]
    [InlineData(2.5, true)]
    [InlineData(5.5, true)]
    [InlineData(14, true)]
    public void Whoever_leaves_can_play_the_wedding_again(double seconds, bool isPosing)
    {
        // With a pose the seconds count from the tap on it, otherwise from the start of the scene,
        // when no kind has been chosen.
        if (isPosing)
        {
            Choose(PhotoType.Friends);
            Choose(WGPhotoType.Type_06, 1);
        }
        _game.Player.Seconds(seconds);
        _game.Leave();
        Assert.True(_game.IsOpenAgain());
        // Somebody without a Gaze passes too; what must not remain is a target from the scene that
        // was left.
        Assert.All(The<GameCoupleControl>().CurCouple, static p => Assert.Null(p.Get<Gaze>()?.Target));
    }
}
