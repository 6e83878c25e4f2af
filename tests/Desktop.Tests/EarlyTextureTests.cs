using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Desktop.Tests;

public sealed class EarlyTextureTests
{
    /// <summary>As the letters of texts do while the window opens.</summary>
    [Fact]
    public void What_was_painted_into_a_picture_after_the_window_got_it_shows()
    {
        TestWindow.Open();
        var texture = new Texture(1, 1, [255, 0, 0, 255]);
        ((DesktopGraphics)Host.Platform.Graphics).CreateEarly(texture);
        texture.Pixels[1] = 255;
        texture.Upload();
        new SceneObject("Quad").Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [new Material("Baked") { Texture = texture }]));
        Assert.Equal("#FFFF00", TestWindow.Picture().At(0, 0));
        // For the tests that follow, the window opened long ago: in its first moments textures get no smaller copies.
        for (var i = 0; i < 30; i++) TestWindow.Picture();
    }
}
