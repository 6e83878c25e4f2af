/*
 * Checks how InterfaceRect moves and resizes itself. Make builds a 100 by 50 rectangle below a
 * canvas with the pivot under test; the tests then call a setter and compare local position and
 * edges.
 */
using System.Numerics;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class RectangleTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private static InterfaceRect Make(Vector2 pivot)
    {
        var rect = InterfaceRect.For(new SceneObject("Box", new SceneObject("Canvas").Add<Canvas>().Object));
        (rect.Size, rect.Pivot) = (new Vector2(100, 50), pivot);
        rect.Object.Transform.LocalPosition = new Vector3(0, 0, 7);
        return rect;
    }

    [Theory]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0, 1)]
    public void Each_corner_lands_where_it_is_put(float x, float y)
    {
        var rect = Make(new Vector2(x, y));
        var at = new Vector2(30, -20);
        foreach (var (place, corner) in new (Action<Vector2> Place, Func<Vector2> Corner)[]
        {
            (rect.SetLeftBottomPosition, () => rect.Min), (rect.SetLeftTopPosition, () => new Vector2(rect.Min.X, rect.Max.Y)),
            (rect.SetRightBottomPosition, () => new Vector2(rect.Max.X, rect.Min.Y)), (rect.SetRightTopPosition, () => rect.Max),
        })
        {
            place(at);
            // Min and Max count from the pivot, so the local position must be added to get the
            // corner. With pivot (0, 1), Min is (0, -50), so a left bottom corner at (30, -20)
            // needs position (30, 30), and z stays 7.
            Assert.Equal(new Vector3(at, 7), rect.Object.Transform.LocalPosition + new Vector3(corner(), 0));
        }
    }

    [Fact]
    public void A_rectangle_grows_around_its_pivot()
    {
        var rect = Make(new Vector2(0.25f, 0));
        rect.SetWidth(200);
        // 200 * 0.25 = 50 units lie left of the pivot.
        Assert.Equal((new Vector2(200, 50), new Vector3(0, 0, 7), -50), (rect.GetSize(), rect.Object.Transform.LocalPosition, rect.Min.X));
    }
}
