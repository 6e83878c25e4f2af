using System.Numerics;
using Engine;
using Lumora.Content;

namespace Desktop.Tests;

public sealed class ReflectionTests
{
    private const string Red = "FF0000FF", Black = "FF000000";

    private static SceneObject Stand(Mesh mesh, Material material, Vector3 at, Vector3 size)
    {
        var o = new SceneObject("Thing");
        (o.Transform.Position, o.Transform.LocalScale) = (at, size);
        o.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (mesh, [material]));
        return o;
    }

    private static Material Plain(string color, float alpha = 1) =>
        new("Flat") { Color = Color.Hex(color).WithAlpha(alpha), IsTwoSided = true, Queue = alpha < 1 ? 3000 : 2000 };

    private static string ColorAt(Texture picture, Camera camera, float x, float y)
    {
        var pixel = camera.WorldToScreen(new Vector3(x, y, 0));
        return $"{LumoTexture.PixelsOf(picture)[(int)pixel.Y * TestWindow.Width + (int)pixel.X]:X8}";
    }

    [Fact]
    public void Still_water_shows_what_stands_over_it_and_nothing_from_below()
    {
        var camera = TestWindow.Open();
        (camera.IsOrthographic, camera.FieldOfView, camera.NearPlane) = (false, 60, 0.1f);
        camera.Transform.LookFrom(new Vector3(0, 4, 10), Vector3.Zero);
        Stand(Shapes.Quad, Plain("#FF0000"), new Vector3(-2, 1.5f, 0), new Vector3(2, 1, 1));
        Stand(Shapes.Quad, Plain("#0000FF"), new Vector3(2, -1.5f, 0), new Vector3(2, 1, 1));
        var shiny = new Material("Mirror") { Color = Color.Clear };
        shiny.SetTexture(Mirror.ReflectionTexture, null);
        var water = Stand(Shapes.Ground, shiny, Vector3.Zero, new Vector3(30)).Add<Mirror>();
        var picture = TestWindow.Picture();
        string At(float x, float y) => ColorAt(picture, camera, x, y);
        Assert.Equal((Red, Red, Black, Black), (At(-2, 1.5f), At(-2, -1.5f), At(2, 1.5f), At(2, -1.5f)));
        Assert.Equal(2, SceneObject.FindAll<Camera>(includeInactive: true).Count);
        water.Object.SetActive(false);
        Assert.Single(SceneObject.FindAll<Camera>(includeInactive: true));
    }

    [Fact]
    public void A_mirrored_thing_is_not_inside_out()
    {
        var camera = TestWindow.Open();
        var oneSided = Plain("#FF0000");
        oneSided.IsTwoSided = false;
        Stand(Shapes.Quad, oneSided, new Vector3(-3, 0, 0), new Vector3(4));
        Stand(Shapes.Quad, oneSided, new Vector3(3, 0, 0), new Vector3(-4, 4, 4));
        var picture = TestWindow.Picture();
        Assert.Equal((Red, Red), (ColorAt(picture, camera, -3, 0), ColorAt(picture, camera, 3, 0)));
    }

    [Fact]
    public void A_photograph_cuts_people_out_also_where_they_are_see_through()
    {
        var camera = TestWindow.Open();
        Stand(Shapes.Quad, Plain("#FF8000"), new Vector3(-3, 0, 0), new Vector3(4));
        Stand(Shapes.Quad, Plain("#FF8000", 0.5f), new Vector3(3, 0, 0), new Vector3(4));
        var picture = LumoShot.CaptureScreen(new Vector4(0, 0, TestWindow.Width, TestWindow.Height), scale: 0.5f, fixAlpha: true)!;
        Assert.Equal((TestWindow.Width / 2, TestWindow.Height / 2), (picture.Width, picture.Height));
        Assert.Equal((null, Color.Black), (camera.Target, camera.Background));
        string Pixel(float x) => $"{LumoTexture.PixelsOf(picture)[75 * 200 + 100 + (int)(x * 15)]:X8}";
        Assert.Equal(("FF0080FF", "800080FF", "00000000"), (Pixel(-3), Pixel(3), Pixel(0)));
        Assert.Equal(Black, $"{LumoTexture.PixelsOf(LumoShot.CaptureScreen(new Vector4(190, 140, 20, 20))!)[210]:X8}");
    }
}
