/*
 * Checks how a CameraBrain moves the camera beside it to the active VirtualCamera with the highest
 * priority. Place makes such cameras along the X axis, each with its own angle, so position and
 * field of view both tell who leads.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class CameraBrainTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private static VirtualCamera Place(float x, int priority, float angle)
    {
        var o = new SceneObject("Place");
        o.Transform.LocalPosition = new Vector3(x, 0, 0);
        return o.Add<VirtualCamera>(c => (c.Priority, c.FieldOfView) = (priority, angle));
    }

    [Fact]
    public void The_camera_glides_to_the_leader_and_is_free_without_one()
    {
        var eye = new SceneObject("Eye");
        eye.Add<CameraBrain>();
        var camera = eye.Add<Camera>();
        var (left, right) = (Place(-10, 1, 20), Place(10, 0, 40));
        _host.Frames(2);
        Assert.Equal((-10, 20), (eye.Transform.Position.X, camera.FieldOfView));

        right.Priority = 2;
        // Halfway through the glide from -10 to 10 the eye is near 0; after 1.1 seconds it has
        // arrived.
        _host.Seconds(0.5);
        Assert.InRange(eye.Transform.Position.X, -3, 3);
        _host.Seconds(0.6);
        Assert.Equal((10, 40), (eye.Transform.Position.X, camera.FieldOfView));

        left.Object.SetActive(false);
        right.Object.SetActive(false);
        _host.Frames(1);
        // With both places switched off, the brain must leave a position set by code alone.
        eye.Transform.Position = new Vector3(3, 3, 3);
        _host.Frames(5);
        Assert.Equal(new Vector3(3, 3, 3), eye.Transform.Position);
    }

    [Fact]
    public void A_cut_leaves_out_the_way_and_opens_from_near()
    {
        var eye = new SceneObject("Eye");
        var brain = eye.Add<CameraBrain>();
        var camera = eye.Add<Camera>();
        var right = Place(10, 0, 40);
        Place(-10, 1, 20);
        _host.Frames(2);
        right.Priority = 2;
        // The position jumps within one frame, while the angle still opens from about 20 to 40.
        brain.Cut(0.5f);
        _host.Frames(1);
        Assert.Equal(10, eye.Transform.Position.X);
        Assert.InRange(camera.FieldOfView, 20, 21);
        _host.Seconds(1.1);
        Assert.Equal(40, camera.FieldOfView);
    }
}
