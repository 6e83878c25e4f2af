/*
 * Checks the geometry that picking and drawing rest on. Rays are sent at box, capsule, mesh and
 * skinned colliders, and the hits are compared with distances and texture points worked out by
 * hand. One test counts draw calls to see whether a skinned figure is left out at the right time;
 * it is the one that runs frames. The last takes a point through the camera to the screen and
 * back. Skin builds a quad whose corners all hang on the last of its bones.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class RayTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("box", 0, 0, 3f)]
    [InlineData("box", 1.9f, 0.9f, 3f)]
    [InlineData("box", 2.1f, 0, null)]
    [InlineData("box", 2, 3, null)]
    [InlineData("capsule", 0, 0, 3f)]
    [InlineData("capsule", 0, 1.9f, 3.56f)]
    [InlineData("capsule", 0.9f, 1.9f, null)]
    [InlineData("mesh", 0.9f, 0.4f, 4f)]
    [InlineData("mesh", 1.1f, 0, null)]
    public void Rays_meet_shapes_where_they_stand(string shape, float x, float y, float? distance)
    {
        // Everything stands at Z = 1 and is twice as large as it says; the ray comes from Z = 5.
        var o = new SceneObject("Shape");
        (o.Transform.LocalPosition, o.Transform.LocalScale) = (new Vector3(0, 0, 1), new Vector3(2));
        // Doubled in size, the box is 4 x 2 x 2 and its front lies at Z = 2, 3 from the ray's
        // start. The capsule has radius 1 and cap centres at Y = 1 and -1. At Y = 1.9 the ray is
        // 0.9 above a centre, so the surface is sqrt(1 - 0.81) = 0.44 in front of it and the
        // distance is 4 - 0.44 = 3.56. The flat quad stands at Z = 1, 4 away.
        Collider collider = shape switch
        {
            "box" => o.Add<BoxCollider>(b => b.Size = new Vector3(2, 1, 1)),
            "capsule" => o.Add<CapsuleCollider>(c => (c.Radius, c.Height) = (0.5f, 2)),
            _ => o.Add<MeshCollider>(m => m.Mesh = Shapes.Quad),
        };
        var ray = new Ray(new Vector3(x, y, 5), -Vector3.UnitZ);
        Assert.Equal(distance is not null, Colliders.Raycast(ray, out var hit));
        if (distance is null) return;
        Assert.Equal(distance.Value, hit.Distance, 0.1f);
        Assert.Equal((collider, o), (hit.Collider, hit.Object));
        // The normal must point back towards the ray's start.
        Assert.True(Vector3.Distance(ray.At(hit.Distance), hit.Point) < 0.001f && hit.Normal.Z > 0);
        // The nearest shape is 3 away, so a ray limited to 2 has to miss.
        Assert.False(collider.Raycast(ray, out _, 2));
    }

    [Fact]
    public void A_hit_tells_where_on_the_texture()
    {
        var quad = new SceneObject("Quad");
        quad.Add<MeshCollider>(m => m.Mesh = Shapes.Quad);
        // The quad reaches from -0.5 to 0.5, and texture points count from its lower left corner:
        // 0.25 + 0.5 = 0.75 and -0.4 + 0.5 = 0.1.
        Assert.True(Colliders.Raycast(new Ray(new Vector3(0.25f, -0.4f, 1), -Vector3.UnitZ), out var hit));
        Assert.True(Vector2.Distance(new Vector2(0.75f, 0.1f), hit.TexturePoint) < 0.001f);
        Assert.True(Vector2.Distance(Vector2.One, hit.TextureSpread) < 0.001f);
        quad.Layer = 3;
        // The mask leaves out layer 3 alone, so this ray through the quad's middle finds nothing.
        Assert.False(Colliders.Raycast(new Ray(Vector3.UnitZ, -Vector3.UnitZ), out _, layers: ~(1 << 3)));
    }

    [Fact]
    public void Rays_meet_somebody_who_moved_as_soon_as_the_collider_takes_the_pose()
    {
        var bone = new SceneObject("Bone");
        var skin = Skin(1);
        var person = new SceneObject("Person");
        person.Add<SkinnedRenderer>(r => (r.Mesh, r.Bones) = (skin, [bone.Transform]));
        // No mesh is set here; the shape comes from the skinned renderer on the same object.
        var collider = person.Add<MeshCollider>();
        // Two places in turn show that a new pose replaces the one before instead of adding to it.
        foreach (var x in (float[])[5, -3])
        {
            bone.Transform.LocalPosition = new Vector3(x, 0, 0);
            collider.TakePose();
            Assert.True(collider.Raycast(new Ray(new Vector3(x + 0.25f, 0, 1), -Vector3.UnitZ), out var hit));
            Assert.Equal(0.75f, hit.TexturePoint.X, 0.001f);
            // At 5 or -3 the quad is well away from the origin, where its unposed mesh would still
            // be hit.
            Assert.False(collider.Raycast(new Ray(Vector3.UnitZ, -Vector3.UnitZ), out _));
        }
        // The mesh can be shared, so taking a pose must leave its own points and bounds alone.
        Assert.Equal(Vector3.Zero, skin.Bounds.Center);
    }

    /// <summary>
    /// The camera looks at the origin, and the skin hangs on the head. With head 0 the feet are 30
    /// away but the skin is in view: one call. With head 30 the feet are in view and the skin is
    /// not: none. Bounds that followed the root bone would get both wrong.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(30, 0)]
    public void Whoever_lies_far_from_the_feet_is_drawn_where_the_head_is(float head, int calls)
    {
        var (feet, bone) = (new SceneObject("Feet"), new SceneObject("Head"));
        (feet.Transform.LocalPosition, bone.Transform.LocalPosition) = (new Vector3(30 - head, 0, 0), new Vector3(head, 0, 0));
        new SceneObject("Camera") { Transform = { LocalPosition = new Vector3(0, 0, 5) } }.Add<Camera>();
        new SceneObject("Eyes").Add<SkinnedRenderer>(r =>
            (r.Mesh, r.Bones, r.RootBone, r.SharedMaterials) = (Skin(2), [feet.Transform, bone.Transform], feet.Transform, [new Material("Shadow")]));
        _host.Frames(2);
        var graphics = (SilentGraphics)_host.Platform.Graphics;
        // DrawCalls keeps counting from frame to frame, so one frame's share is a difference.
        var before = graphics.DrawCalls;
        _host.Frames(1);
        Assert.Equal(calls, graphics.DrawCalls - before);
    }

    /// <summary>All of it hangs on the last bone.</summary>
    private static Mesh Skin(int bones) => new()
    {
        Points = Shapes.Quad.Points, Triangles = Shapes.Quad.Triangles, Parts = Shapes.Quad.Parts, TexturePoints = Shapes.Quad.TexturePoints,
        BoneIndices = [.. Enumerable.Repeat((uint)bones - 1, 4)], BoneShares = [255, 255, 255, 255], BindPoses = [.. Enumerable.Repeat(Matrix4x4.Identity, bones)],
    };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_camera_finds_the_way_from_the_world_to_the_screen_and_back(bool isOrthographic)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.IsOrthographic, c.Viewport) = (isOrthographic, new Vector4(0.5f, 0, 0.5f, 1)));
        camera.Transform.LookFrom(new Vector3(3, 2, 8), new Vector3(0, 1, 0));
        var middle = camera.WorldToScreen(new Vector3(0, 1, 0));
        // The point looked at falls in the middle of the viewport. That is the right half of a
        // screen of 1366 x 768, so its middle is at 0.75 of the width.
        Assert.Equal((1366 * 0.75f, 384), (middle.X, middle.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 1 && MathF.Abs(a.Item2 - b.Item2) < 1);
        var place = new Vector3(0.5f, 1.7f, 1);
        var screen = camera.WorldToScreen(place);
        Assert.True(screen.X > middle.X && screen.Y > middle.Y);
        // The way back needs the Z of the screen point too, as it tells how far away the place is.
        Assert.True(Vector3.Distance(place, camera.ScreenToWorld(screen)) < 0.001f);
        var ray = camera.ScreenToRay(new Vector2(screen.X, screen.Y));
        // The cross product vanishes only if the place lies on the ray's line.
        Assert.True(Vector3.Cross(place - ray.Origin, ray.Direction).Length() < 0.001f);
    }
}
