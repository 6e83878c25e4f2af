using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The photograph with friends, for a card with a narrow place and a wide one.</summary>
public sealed class CrowdPhotoTests : IDisposable
{
    private readonly WeddingGame _game = new(LumoSceneID.WeddingPhoto, static () => The<TaskRecordModel>().CurTaskSystems[0].WeddingData.index_Card = 1);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(WGPhotoType.Type_0104, 1)]
    [InlineData(WGPhotoType.Type_0204, 2)]
    [InlineData(WGPhotoType.Type_06, 1)]
    [InlineData(WGPhotoType.Type_06, 2)]
    public void No_place_of_the_card_cuts_through_a_face(WGPhotoType type, int index)
    {
        _game.Player.Seconds(5);
        _game.Player.Tap(PlaceOf<PhotoSelectTypeItem>(static kind => kind.ButtonData == PhotoType.Friends));
        _game.Player.Seconds(2);
        _game.Player.Tap(PlaceOf<WGPhotoItemButton>(pose => pose.ButtonData is { } data && data.type == type && data.index == index));
        var shots = SceneObject.FindFirst<WGPhotoSceneManager>()!.m_CardMakerControl;
        var (release, isTaken) = (shots.Release!, false);
        shots.Release = () =>
        {
            Assert.All(SceneObject.FindFirst<WGPhotoRoleControl>()!.Shown, person => AssertSeen(person, shots));
            release();
            isTaken = true;
        };
        Assert.True(_game.Player.Until(() => isTaken, 10));
    }

    private static Vector2 PlaceOf<T>(Predicate<T> which)
        where T : Component => InterfaceSpace.ToScreen(SceneObject.FindAll<T>().Find(which)!.Transform.Position);

    private static void AssertSeen(LumoRoleEntity person, WGCardMakerControl shots)
    {
        const float halfFace = 0.03f;
        var (camera, size) = (SceneObject.FindFirst<WGPhotoSceneManager>()!.m_ShootCamera, shots.Size!.Value);
        var (screen, photograph) = CardMakerShoot.GetPart(Host.Platform.ScreenSize, size, float.MaxValue);
        var seen = SharedPart.Of(size.X / size.Y, shots.CardManager.CardItem.SizeList);
        var face = camera.WorldToViewport(person.Body.GetBone(LumoRoleBoneID.Head)!.ToWorld(new(0, 0.14f, 0)));
        Assert.InRange(MathF.Abs(face.X - 0.5f) * screen.X / photograph.W, 0, seen.Width / 2 - halfFace);
        Assert.InRange((face.Y * screen.Y - photograph.Y) / photograph.W, seen.Low + halfFace, seen.High - halfFace);
    }
}
