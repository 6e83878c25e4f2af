using System.Numerics;
using Engine;

namespace Desktop.Tests;

public sealed class InterfacePictureTests
{
    private const string Black = "#000000", Red = "#FF0000", Green = "#00FF00";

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

    [Fact]
    public void A_picture_fades_to_grey_also_where_it_is_the_only_one()
    {
        TestWindow.Open();
        var look = new Material("Flat");
        look.SetFloat("_Grey", 0);
        var picture = new SceneObject("Picture", new SceneObject("Canvas").Add<Canvas>().Object);
        InterfaceRect.For(picture).Fill();
        picture.Add<Image>(i => (i.Material, i.Color) = (look, Color.Hex(Red)));
        Assert.Equal(Red, TestWindow.Picture().At(0, 0));
        look.SetFloat("_Grey", 1);
        Assert.NotEqual(Red, TestWindow.Picture().At(0, 0));
    }
}
