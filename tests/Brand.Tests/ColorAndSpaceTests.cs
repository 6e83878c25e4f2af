/*
 * Checks the colour, angle and camera-ray helpers against worked values, mostly without letting
 * any time pass. Colours go to hue-based forms and back, take on a new hue, or fill and tint whole
 * textures. The later tests hide a mirror around the moment the window returns, and compare points
 * and rays between the world and the screen. The host is created for each case because scene
 * objects, cameras and colliders live in it.
 */
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class ColorAndSpaceTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Hue counts one full turn as 1. For (1, 0, 0.5) red is largest, so the hue is (0 - 0.5) / 6 =
    /// -1/12, which wraps to 11/12. Grey has no hue, and both hue and saturation are then 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 1, 0.5f, 1)]
    [InlineData(0, 0.5f, 0, 1 / 3f, 1, 0.25f, 0.5f)]
    [InlineData(0.5f, 0.5f, 1, 2 / 3f, 1, 0.75f, 1)]
    [InlineData(1, 0, 0.5f, 11 / 12f, 1, 0.5f, 1)]
    [InlineData(0.3f, 0.3f, 0.3f, 0, 0, 0.3f, 0.3f)]
    public void Colours_have_a_hue_and_come_back_from_it(float r, float g, float b, float hue, float saturation, float lightness, float value)
    {
        var color = new Color(r, g, b);
        var (hsl, hsv) = (LumoColorConvert.Rgb2Hsl(color), LumoColorConvert.Rgb2Hsv(color));
        Assert.True(LumoMath.Approximately(new Vector3(hue, saturation, lightness), hsl, 1e-5f), $"{hsl}");
        // Both forms must give the very same hue, and the value is the largest of the three
        // channels.
        Assert.Equal((hsl.X, value), (hsv.X, hsv.Z));
        foreach (var back in new[] { LumoColorConvert.Hsl2Rgb(hsl), LumoColorConvert.Hsv2Rgb(hsv) })
            Assert.True(Vector4.Distance(color.ToVector(), back.ToVector()) < 1e-5f, $"{back}");
    }

    [Fact]
    public void A_new_hue_keeps_strength_and_brightness_or_mends_them()
    {
        var pale = new Color(1, 0.9f, 0.9f, 0.5f);
        var blue = LumoColorBlend.ReplaceHue(pale, Color.Hex("#0000FF"));
        // The strongest channel stays 1 and the others 0.9, only now blue leads. The result is
        // opaque although the pale colour was half transparent.
        Assert.True(Vector4.Distance(new Vector4(0.9f, 0.9f, 1, 1), blue.ToVector()) < 1e-5f);
        var strong = LumoColorBlend.ReplaceHue(pale, 2 / 3f, new Vector3(0.5f, 1, 0.4f), new Vector3(0.9f, 0.5f, 0.3f));
        // This is a blue with an HSV saturation of 0.5 and a value of 0.8.
        Assert.True(Vector4.Distance(new Vector4(0.4f, 0.4f, 0.8f, 1), strong.ToVector()) < 1e-5f, $"{strong}");
    }

    [Fact]
    public void Whole_pictures_take_a_colour()
    {
        // A format that can't be filled this way gives null and no exception.
        Assert.Null(LumoTexture.CreateColorTexture(1, 1, false, TextureFormat.RGBAHalf, Color.White));
        var picture = LumoTexture.CreateColorTexture(2, 2, true, TextureFormat.ARGB32, new Color(1, 0.4f, 0.2f, 0.6f))!;
        LumoTexture.BlendTextureColor(picture, new Color(1, 1, 0, 0.5f), LumoColorBlend.Multiply, 0.5f);
        // Multiplying gives (1, 0.4, 0, 0.3). The strength of 0.5 then halves the colour but not
        // the alpha, which leaves (0.5, 0.2, 0, 0.3).
        Assert.All(LumoTexture.PixelsOf(picture).ToArray(), pixel => Assert.Equal(new Color(0.5f, 0.2f, 0, 0.3f).ToBytes(), pixel));
        Assert.Equal(2005, new LumoRenderQueue(RenderQueueBand.GeometryLast, 5).Value);
    }

    /// <summary>
    /// Both ends, 180 and -180, can come out, and 540 and -540 keep their signs. For 1e9 the
    /// remainder after whole turns is 280, which becomes -80.
    /// </summary>
    [Theory]
    [InlineData(540, 180)]
    [InlineData(-540, -180)]
    [InlineData(190, -170)]
    [InlineData(-190, 170)]
    [InlineData(1e9f, -80)]
    public void Angles_wrap(float angle, float wrapped) => Assert.Equal(wrapped, LumoMath.WrapAngle(angle));

    /// <summary>Just before the window comes back, and just after.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mirror_that_was_hidden_as_the_window_came_back_reflects_again(bool isEarly)
    {
        var mirror = new SceneObject("Mirror");
        mirror.Add<MeshRenderer>(static r => r.SharedMaterials = [new Material("Mirror")]);
        var reflection = mirror.Add<Mirror>();
        Host.Pause(true);
        // In the late case the window is back before the mirror is hidden. In the early case it
        // returns only while the mirror is hidden, so the mirror can't notice it itself.
        if (!isEarly) Host.Pause(false);
        mirror.SetActive(false);
        Host.Pause(false);
        mirror.SetActive(true);
        Assert.True(reflection.CanRendered);
    }

    [Fact]
    public void Two_cameras_show_a_place_at_the_same_point_of_the_screen()
    {
        var near = new SceneObject("Near").Add<Camera>();
        var far = new SceneObject("Far").Add<Camera>(static c => c.FieldOfView = 20);
        far.Transform.LookFrom(new Vector3(9, 3, 0), Vector3.Zero);
        var place = new Vector3(0.5f, 1, -4);
        var twin = LumoRay.ConvertCameraPos(place, near, far);
        // The twin is another place in the world, chosen so that the far camera draws it on the
        // same pixel.
        Assert.True(Vector3.Distance(near.WorldToScreen(place), far.WorldToScreen(twin)) < 0.01f);

        var floor = LumoRay.GetWorldPosByY(near, near.WorldToScreen(place with { Y = -1 }), -1);
        Assert.True(Vector3.Distance(place with { Y = -1 }, floor) < 0.001f);
        var box = new SceneObject("Box");
        (box.Transform.Position, box.Transform.LocalScale) = (place, new Vector3(3));
        box.Add<BoxCollider>(static b => b.Size = new Vector3(0.1f));
        Assert.Equal(box, LumoRay.RaycastByWorldPos(near, place)?.Object);
        Assert.Null(LumoRay.RaycastByWorldPos(near, place, 2));
        // The box grows with its object here, there it doesn't.
        var aside = LumoRay.RayByWorldPos(near, place + new Vector3(0.1f, 0, 0));
        // The collider is 0.1 * 3 wide and reaches 0.15 from its centre, while these bounds stay
        // unscaled and reach 0.05. A ray aimed 0.1 aside therefore hits the one and misses the
        // other.
        var bounds = new Bounds(new Vector3(-0.05f), new Vector3(0.05f));
        Assert.NotNull(LumoRay.Raycast(aside));
        Assert.False(LumoRay.IsRayInTargetBounds(aside, box.Transform, bounds));
    }
}
