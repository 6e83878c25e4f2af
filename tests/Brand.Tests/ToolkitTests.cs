using System.Numerics;
using Lumora.App;

namespace Lumora.Tests;

public sealed class ToolkitTests
{
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(12, "12th")]
    [InlineData(22, "22nd")]
    [InlineData(43, "43rd")]
    [InlineData(50, "50th")]
    [InlineData(111, "111th")]
    public void Ranks_read_as_one_says_them(int rank, string text) => Assert.Equal(text, QVTool.RankSuffix(rank));

    [Theory]
    [InlineData(200, 100, 0, 0.25f, 1, 0.5f)]
    [InlineData(100, 200, 0.25f, 0, 0.5f, 1)]
    public void A_square_picture_fills_a_frame_and_loses_as_much_on_both_sides(float width, float height, float x, float y, float w, float h) =>
        Assert.Equal(new Vector4(x, y, w, h), QVTool.AutoAdaptImage(new Vector2(width, height), new Vector2(300)));
}
