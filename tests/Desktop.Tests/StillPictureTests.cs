using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Desktop.Tests;

public sealed class StillPictureTests
{
    private const string Black = "#000000", Red = "#FF0000", Green = "#00FF00";

    private static SceneObject Quad(string color, Vector3 place, Vector3 size)
    {
        var quad = new SceneObject("Quad");
        (quad.Transform.LocalPosition, quad.Transform.LocalScale) = (place, size);
        quad.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [new Material("Flat") { Color = Color.Hex(color) }]));
        return quad;
    }

    /// <summary>Long enough that whatever rests is no longer drawn anew.</summary>
    [Fact]
    public void What_moves_passes_behind_what_rests_and_leaves_no_trace()
    {
        TestWindow.Open();
        var resting = Quad(Red, new Vector3(-2, 2, 1), new Vector3(2, 3, 1));
        var moving = Quad(Green, new Vector3(-6, 2, 0), new Vector3(1, 4.8f, 1));
        var picture = TestWindow.Picture();
        for (var i = 0; i < 16; i++)
        {
            moving.Transform.LocalPosition += new Vector3(0.25f, 0, 0);
            picture = TestWindow.Picture();
        }
        Assert.Equal((Red, Green, Green), (picture.At(-2, 2), picture.At(-2, 4), picture.At(-2, 0)));
        Assert.Equal((Black, Black, Black), (picture.At(-4, 2), picture.At(-4, 4), picture.At(-2, -2)));

        resting.Transform.LocalPosition = new Vector3(3, -2, 1);
        picture = TestWindow.Picture();
        Assert.Equal((Green, Red), (picture.At(-2, 2), picture.At(3, -2)));
    }

    [Fact]
    public void A_glow_in_the_background_shines_as_brightly_when_it_is_kept()
    {
        TestWindow.Open();
        var (glow, moving) = (Quad("#00FF0080", new Vector3(-2, 2, 1), new Vector3(2, 3, 1)), Quad(Red, new Vector3(-6, 2, 0), new Vector3(1, 1, 1)));
        var look = glow.Get<MeshRenderer>()!;
        (look.IsBackground, look.SharedMaterials[0]!.Queue) = (true, Material.SeeThroughQueue);
        var bright = TestWindow.Picture().At(-2, 2);
        Assert.NotEqual(Black, bright);
        for (var i = 0; i < 12; i++) TestWindow.Picture();
        Assert.Equal(bright, TestWindow.Picture().At(-2, 2));

        moving.Transform.LocalPosition = new Vector3(-2, 2, 2);
        var picture = TestWindow.Picture();
        Assert.Equal((Red, bright), (picture.At(-2, 2), picture.At(-2, 3)));
    }

    /// <summary>One that looks at somebody who breathes does, by its numbers' last digit.</summary>
    [Fact]
    public void A_room_is_kept_while_its_camera_only_trembles()
    {
        TestWindow.Open();
        Assert.SkipUnless(Host.Platform.Graphics.IsMainProcessor, "a graphics card draws everything anew");
        for (var i = 0; i < 9; i++) Quad(Red, new Vector3(i - 4, 2, 1), Vector3.One);
        int Draw(float tremble)
        {
            Camera.Main!.Transform.LocalPosition += new Vector3(tremble, 0, 0);
            TestWindow.Picture();
            return TestWindow.DrawCalls;
        }
        var all = Draw(0);
        for (var i = 0; i < 12; i++) Draw(0);
        Assert.All([1e-6f, -1e-6f, 1e-6f], tremble => Assert.True(Draw(tremble) < all - 5));
        Assert.Equal(all, Draw(0.1f));
    }

    [Fact]
    public void What_has_two_sides_is_lit_from_the_same_one_when_it_is_kept()
    {
        TestWindow.Open();
        Quad(Green, new Vector3(-2, 2, 1), new Vector3(2, 3, 1)).Get<MeshRenderer>()!.SharedMaterials = [new Material("Toon") { IsTwoSided = true }];
        var fresh = TestWindow.Picture().At(-2, 2);
        for (var i = 0; i < 12; i++) TestWindow.Picture();
        Assert.Equal(fresh, TestWindow.Picture().At(-2, 2));
    }

    /// <summary>As in the window. Only then a kept picture is copied into it; otherwise each pixel is drawn anew, in every frame.</summary>
    [Fact]
    public unsafe void Colours_that_are_drawn_aside_lie_in_memory_with_blue_first()
    {
        const int orderOfColours = 0x8B9B, blueFirst = 0x80E1;
        TestWindow.Open();
        Assert.SkipUnless(Host.Platform.Graphics.IsMainProcessor, "a graphics card copies colours in any order");
        var aside = new Texture(8, 8) { IsTarget = true };
        Host.Platform.Graphics.BeginPass(new DrawPass(aside, new PixelRect(0, 0, 8, 8), ClearMode.Color, Color.Black, Matrix4x4.Identity, default, LightSettings.Soft));
        int order;
        ((delegate* unmanaged<int, int*, void>)ProcessorDrawing.Find("libGL.so.1", "glGetIntegerv"))(orderOfColours, &order);
        Assert.Equal(blueFirst, order);
    }
}
