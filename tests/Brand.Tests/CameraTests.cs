/*
 * Checks the cameras and the picture tools on a headless host, whose clock moves only when a test
 * asks for frames or seconds. MakeFollower builds a target and a camera that follows it, and
 * Offset tells where the camera stands as seen from the target. The other tests send a camera
 * between fixed viewpoints, take screenshots of given sizes, and scale, save and delete pictures.
 * Movements are smoothed over time, so tests let several seconds pass before they compare places.
 */
using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private static LumoSceneObjectFollow MakeFollower(Vector3 place)
    {
        // The target stands away from the origin, so a mix-up of world position and offset would
        // show in the results.
        var target = new SceneObject("Target");
        target.Transform.Position = new Vector3(1, 2, 3);
        var camera = new SceneObject("Camera");
        camera.Transform.Position = target.Transform.Position + place;
        camera.Add<Camera>();
        return camera.Add<LumoSceneObjectFollow>(f => f.m_FollowTargetTrans = target.Transform);
    }

    private static Vector3 Offset(LumoSceneObjectFollow follow) => follow.Transform.Position - follow.FollowTargetTrans!.Position;

    /// <summary>
    /// Starting distances are held between 10 and 20: 30 becomes 20, 12 stays, 5 becomes 10. At 0
    /// the camera sits on the target and has no direction of its own, and it must back away along
    /// negative Z.
    /// </summary>
    [Theory]
    [InlineData(30, 20)]
    [InlineData(12, 12)]
    [InlineData(5, 10)]
    [InlineData(0, 10)]
    public void A_follower_begins_at_an_allowed_distance(float from, float to)
    {
        var follow = MakeFollower(new Vector3(0, 0, -from));
        _host.Frames(1);
        Assert.Equal(-to, Offset(follow).Z, 4);
        // Far more than the range allows, so the camera ends at the nearest distance, 10.
        follow.Zoom(100);
        _host.Seconds(6);
        Assert.Equal(-10, Offset(follow).Z, 2);
    }

    [Fact]
    public void A_follower_circles_within_its_limits_and_keeps_its_eye_on_the_target()
    {
        var follow = MakeFollower(new Vector3(0, 0, 12));
        _host.Frames(1);
        follow.Rotate(new Vector2(0, 100));
        _host.Seconds(6);
        // A turn of 100 degrees stops at 75, which puts the camera 12 * sin 75, about 11.59, above
        // the target.
        Assert.Equal(12 * MathF.Sin(75 * Angles.ToRadians), Offset(follow).Y, 2);
        var seen = follow.Get<Camera>()!.WorldToViewport(follow.FollowTargetTrans!.Position);
        Assert.Equal((0.5f, 0.5f, 12f), (MathF.Round(seen.X, 3), MathF.Round(seen.Y, 3), MathF.Round(seen.Z, 2)));
        follow.Rotate(new Vector2(90, -200));
        _host.Seconds(6);
        Assert.Equal(12 * MathF.Sin(-20 * Angles.ToRadians), Offset(follow).Y, 2);
        // A quarter turn carries the camera from positive Z to negative X. At 20 degrees below the
        // target 12 * cos 20, about 11.28, is left of the distance, hence the limit of 11.
        Assert.True(Offset(follow).X < -11);

        // Settled, it rests and says nothing more.
        var moves = 0;
        follow.OnMoveEvent += _ => moves++;
        _host.Seconds(3);
        // Drops the moves made while the camera was still settling, so that only the ten quiet
        // frames count.
        moves = 0;
        _host.Frames(10);
        Assert.Equal(0, moves);
        follow.ReturnInitPosition();
        _host.Seconds(6);
        Assert.True(moves > 0 && Vector3.Distance(Offset(follow), new Vector3(0, 0, 12)) < 0.01f);
    }

    [Fact]
    public void A_wall_pulls_the_follower_before_it_but_not_the_target_itself()
    {
        var follow = MakeFollower(new Vector3(0, 0, 12));
        // Without smoothing the camera stands in its final place after two frames.
        follow.followDumpping.Used = false;
        follow.FollowTargetTrans!.Object.Add<BoxCollider>(static b => b.Size = Vector3.One);
        _host.Frames(2);
        Assert.Equal(12, Offset(follow).Z, 3);
        var wall = new SceneObject("Wall");
        wall.Transform.Position = follow.FollowTargetTrans.Position + new Vector3(0, 0, 6);
        wall.Add<BoxCollider>(static b => b.Size = new Vector3(4, 4, 1));
        follow.SetFollowTargetOffset(new Vector3(0, 0, 1));
        _host.Frames(2);
        // The wall's centre is 6 from the target and the wall is 1 thick, so its near face is at 6
        // - 0.5 = 5.5. Offset measures from the target itself, so the shift of 1 doesn't enter
        // into it.
        Assert.Equal(5.5f, Offset(follow).Z, 3);
    }

    [Theory]
    [InlineData(0, 0.8, 0.5f)]
    [InlineData(1, 1.2, 0.2f)]
    [InlineData(2, 0.8, 0.2f)]
    public void A_camera_flies_to_its_viewpoint_and_sways_there_without_drifting(int index, double seconds, float sway)
    {
        var control = new SceneObject("Camera").Add<CSCameraControl>(static c =>
            (c.m_CameraPos, c.m_CameraAngel) = ([new(1, 0, 0), new(2, 0, 0), new(3, 0, 0)], [Vector3.Zero, new(0, 90, 0), Vector3.Zero]));
        _host.Seconds(1);
        // Interrupted on its way, it still has only one goal.
        control.MoveIn(index == 0 ? 1 : 0);
        // Shorter than both flight times, 0.8 and 1.2, so the next call always cuts a flight
        // short.
        _host.Seconds(0.3);
        control.MoveIn(index);
        _host.Seconds(seconds + 0.05);
        var view = control.m_CameraPos[index];
        Assert.True(Vector3.Distance(view, control.Transform.Position) < 0.05f);
        _host.Seconds(3);
        Assert.Equal(view.X + sway, control.Transform.Position.X, 1);
        // With the 3 seconds above, 15 more complete a first round of 18, and five further rounds
        // follow. After whole rounds the camera must be back at its viewpoint, so a small error
        // added in each round would show.
        _host.Seconds(15 + 18 * 5);
        Assert.True(Vector3.Distance(view, control.Transform.Position) < 0.15f);
        // There are only three viewpoints. An index beyond them must leave the camera quite still,
        // without even the sway.
        control.MoveIn(7);
        var place = control.Transform.Position;
        _host.Seconds(2);
        Assert.Equal(place, control.Transform.Position);
    }

    [Fact]
    public void Photographs_have_the_size_that_was_asked_for()
    {
        _host.Platform.ScreenSize = new Vector2(1920, 1080);
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.Add<Camera>(static c => c.Target = new Texture(8, 8) { IsTarget = true });
        var sizes = new[]
        {
            QVShot.GetScreenShot(0.5f), QVShot.GetScreenShotWithWidth(1024), QVShot.GetScreenShotWithWidth(2048),
            QVShot.GetScreenShotWithRect(new Vector4(0, 0, 300, 200)), QVShot.GetScreenShotWithRectaa(new Vector4(1800, 900, 400, 300), camera),
            QVShot.CaptureCameras(new Vector4(10, 10, 50, 40), [null, camera]),
        }.Select(static t => t.Size);
        // Asking for twice the width, 2048 after 1024, doubles 1440 to 2880 while the height stays
        // 1080. The fifth picture reaches past the screen's edge, as 1800 + 400 is more than 1920,
        // and still has its full size. The null camera in the last one is passed over.
        Assert.Equal([new(960, 540), new(1440, 1080), new(2880, 1080), new(300, 200), new(400, 300), new(50, 40)], sizes);
        Assert.Null(camera.Target);
    }

    [Fact]
    public void Pictures_are_scaled_and_kept_as_files()
    {
        var picture = new Texture(2, 1, [0, 0, 0, 255, 200, 100, 0, 255]);
        var wide = QVShot.ScaleTexture(picture, 4, 2);
        // Steps by four bytes to read only the red of the first row. Between 0 and 200 the widened
        // picture has one blended pixel, 100.
        Assert.Equal([0, 0, 100, 200], Enumerable.Range(0, 4).Select(x => (int)wide.Pixels[x * 4]));
        var path = QVShot.SaveTexture("photo.jpg", picture);
        Assert.Equal("", QVShot.SaveTexture("photo.jpg", null));
        // The pixels come back exactly, so the file is stored without loss although its name ends
        // in .jpg.
        Assert.Equal(picture.Pixels, PictureFile.Decode(File.ReadAllBytes(path)).Pixels);
        QVShot.SaveTextureToPersistentDataPath(picture, "card1");
        Assert.True(File.Exists(Path.Combine(Host.Settings.DataFolder, "card1.png")));
        QVShot.DeleteTextureInPersistentDataPath("card1");
        // The second call finds no file and must pass quietly.
        QVShot.DeleteTextureInPersistentDataPath("card1");
        Assert.False(File.Exists(QVShot.GetTexturePersistentDataPath("card1")));
    }
}
