using System.Numerics;
using Engine;

namespace Desktop.Tests;

public sealed class PictureTests
{
    private const string Black = "#000000", Red = "#FF0000", Green = "#00FF00", Blue = "#0000FF";

    private static Material Plain(string color) => new("Flat") { Color = Color.Hex(color) };

    [Fact]
    public void A_moved_turned_and_stretched_quad_covers_the_pixels_it_should()
    {
        TestWindow.Open();
        var outer = new SceneObject("Outer");
        outer.Transform.LocalPosition = new Vector3(3, 0, 0);
        outer.Transform.LocalEuler = new Vector3(0, 0, 90);
        var quad = new SceneObject("Quad", outer);
        quad.Transform.LocalPosition = new Vector3(2, 0, 0);
        quad.Transform.LocalScale = new Vector3(4, 1, 1);
        quad.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [Plain(Red)]));
        var picture = TestWindow.Picture();
        // Standing upright around (3, 2): 1 wide, 4 high.
        Assert.Equal((Red, Red, Red), (picture.At(3, 2), picture.At(3.4f, 0.2f), picture.At(2.6f, 3.8f)));
        Assert.Equal((Black, Black, Black), (picture.At(3.7f, 2), picture.At(3, -0.2f), picture.At(3, 4.2f)));
    }

    [Fact]
    public void A_dress_follows_the_skeleton_it_is_moved_to()
    {
        TestWindow.Open();
        // A ribbon of two squares: the left one hangs on "Left", the right one on "Right".
        var ribbon = new Mesh
        {
            Points = [new(-2, 0, 0), new(0, 0, 0), new(0, 1, 0), new(-2, 1, 0), new(0, 0, 0), new(2, 0, 0), new(2, 1, 0), new(0, 1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7],
            Parts = [new MeshPart(0, 6), new MeshPart(6, 6)],
            BoneIndices = [0, 0, 0, 0, 1, 1, 1, 1],
            BoneShares = [255, 255, 255, 255, 255, 255, 255, 255],
            BindPoses = [Matrix4x4.CreateTranslation(1, 0, 0), Matrix4x4.CreateTranslation(-1, 0, 0)],
            Shapes = [new MeshShape("high", [2, 3], [new Vector3(0, 2, 0), new Vector3(0, 2, 0)])],
        };
        var own = Skeleton(new Vector3(-1, 0, 0), new Vector3(1, 0, 0));
        var other = Skeleton(new Vector3(-1, 2, 0), new Vector3(1, -3, 0));
        var dress = new SceneObject("Dress").Add<SkinnedRenderer>(r =>
            (r.Mesh, r.SharedMaterials, r.Bones, r.RootBone) = (ribbon, [Plain(Green), Plain(Blue)], own, own[0]));
        var before = TestWindow.Picture();
        Assert.Equal((Green, Blue, Black, Black), (before.At(-1, 0.5f), before.At(1, 0.5f), before.At(-1, 2.5f), before.At(1, -2.5f)));

        dress.Bones = [.. dress.Bones.Select(b => other.Single(o => o!.Object.Name == b!.Object.Name))];
        var after = TestWindow.Picture();
        Assert.Equal((Black, Black, Green, Blue), (after.At(-1, 0.5f), after.At(1, 0.5f), after.At(-1, 2.5f), after.At(1, -2.5f)));

        dress.SetShape(0, 50);
        dress.SharedMaterials = [dress.SharedMaterials[0]];
        var bent = TestWindow.Picture();
        Assert.Equal((Green, Black), (bent.At(-1, 3.5f), bent.At(1, -2.5f)));
    }

    [Fact]
    public void Skin_gives_way_to_the_cloth_over_it_where_its_points_say_so()
    {
        var camera = TestWindow.Open();
        (camera.IsOrthographic, camera.FieldOfView, camera.NearPlane) = (false, 2 * MathF.Atan(0.5f) * Angles.ToDegrees, 0.1f);
        // Skin pokes half a unit through the cloth. Its right half may yield by one unit.
        var skin = new Mesh
        {
            Points = [new(-2, -1, -10), new(0, -1, -10), new(0, 1, -10), new(-2, 1, -10), new(0, -1, -10), new(2, -1, -10), new(2, 1, -10), new(0, 1, -10)],
            SecondTexturePoints = [default, default, default, default, Vector2.UnitX, Vector2.UnitX, Vector2.UnitX, Vector2.UnitX],
            Triangles = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7],
            Parts = [new MeshPart(0, 12)],
        };
        var yielding = Plain(Red);
        yielding.SetFloat("_Yields", 1);
        new SceneObject("Skin").Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (skin, [yielding]));
        var cloth = new SceneObject("Cloth");
        (cloth.Transform.LocalPosition, cloth.Transform.LocalScale) = (new Vector3(0, 0, -10.5f), new Vector3(8, 1, 1));
        cloth.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [Plain(Green)]));
        var picture = TestWindow.Picture();
        Assert.Equal((Red, Green, Red), (picture.At(-1, 0), picture.At(1, 0), picture.At(1, 0.8f)));
    }

    private static Transform?[] Skeleton(Vector3 left, Vector3 right)
    {
        var root = new SceneObject("Skeleton");
        Transform[] bones = [new SceneObject("Left", root).Transform, new SceneObject("Right", root).Transform];
        (bones[0].LocalPosition, bones[1].LocalPosition) = (left, right);
        return bones;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stretched_frame_keeps_its_corners(bool hasCamera)
    {
        var camera = TestWindow.Open();
        // 12 x 12 pixels: a green border 4 wide around a red middle; one pixel is one layout unit.
        var texture = new Texture(12, 12);
        for (var i = 0; i < 144; i++)
        {
            var isMiddle = i % 12 is >= 4 and < 8 && i / 12 is >= 4 and < 8;
            (texture.Pixels[i * 4], texture.Pixels[i * 4 + 1], texture.Pixels[i * 4 + 3]) = isMiddle ? ((byte)255, (byte)0, (byte)255) : ((byte)0, (byte)255, (byte)255);
        }
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>(c => c.Camera = hasCamera ? camera : null);
        var frame = new SceneObject("Frame", canvas);
        InterfaceRect.For(frame).SizeDelta = new Vector2(400, 200);
        frame.Add<Image>(i => i.Sprite = new Sprite(texture, new PixelRect(0, 0, 12, 12)) { Border = new Vector4(4), Scale = 0.1f });
        var picture = TestWindow.Picture();
        var unit = InterfaceSpace.Scale;
        Assert.Equal((Red, Red), (picture.At(0, 0), picture.At(100 * unit, 30 * unit)));
        Assert.Equal((Green, Green, Black), (picture.At(-180 * unit, 0), picture.At(0, 80 * unit), picture.At(0, 120 * unit)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_camera_draws_into_a_texture_comes_back_upright_and_see_through(bool isSmooth)
    {
        var camera = TestWindow.Open();
        camera.Enabled = false;
        (camera.Target, camera.Background) = (new Texture(40, 40) { IsTarget = true, IsSmooth = isSmooth }, Color.Clear);
        var quad = new SceneObject("Quad");
        quad.Transform.LocalPosition = new Vector3(0, 2.5f, 0);
        quad.Transform.LocalScale = new Vector3(10, 5, 1);
        quad.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [new Material("Flat") { Queue = 3000, Color = new Color(1, 0, 0, 0.5f) }]));
        camera.Render();
        camera.Target.ReadBack();
        var pixels = camera.Target.Pixels;
        Assert.Equal(new byte[] { 0, 0, 0, 0 }, pixels.AsSpan((5 * 40 + 20) * 4, 4));
        Assert.Equal(new byte[] { 255, 0, 0, 128 }, pixels.AsSpan((35 * 40 + 20) * 4, 4));
    }

    [Fact]
    public void A_finished_picture_goes_through_a_material_where_its_camera_draws()
    {
        var camera = TestWindow.Open();
        // The right half of the window, half faded from a green picture to the red one that it sees.
        camera.Viewport = new Vector4(0.5f, 0, 0.5f, 1);
        camera.Background = Color.Hex(Red);
        var old = new Texture(1, 1, [0, 255, 0, 255]);
        camera.Finish = new Material("Crossfade");
        camera.Finish.SetTexture("_tex1", old);
        camera.Finish.SetFloat("_now", 0.5f);
        var picture = TestWindow.Picture();
        Assert.Equal(("#FFF6EC", "#808000"), (picture.At(-3, 0), picture.At(3, 0)));
    }

    [Fact]
    public void Solid_things_hide_what_lies_behind_and_layers_choose_their_camera()
    {
        var camera = TestWindow.Open();
        camera.Layers = 1;
        foreach (var (color, z, layer) in new[] { (Green, 0f, 0), (Red, -2f, 0), (Blue, 2f, 4) })
        {
            var quad = new SceneObject(color) { Layer = layer };
            (quad.Transform.LocalPosition, quad.Transform.LocalScale) = (new Vector3(0, 0, z), new Vector3(3));
            quad.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [Plain(color)]));
        }
        Assert.Equal(Green, TestWindow.Picture().At(1, 1));
        // Seen from behind, flat things vanish unless their material has two sides.
        camera.Transform.LookFrom(new Vector3(0, 0, -9), Vector3.Zero);
        Assert.Equal(Black, TestWindow.Picture().At(1, 1));
        SceneObject.Find(Red)!.Get<MeshRenderer>()!.Material!.IsTwoSided = true;
        Assert.Equal(Red, TestWindow.Picture().At(1, 1));
    }
}
