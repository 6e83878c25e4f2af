using System.Numerics;

namespace Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly Screen _screen = new();

    public void Dispose() => _screen.Dispose();

    /// <summary>Upper left corners, counted from the parent's.</summary>
    private static string Corners(SceneObject parent) => string.Join(" ", Enumerable.Range(0, parent.ChildCount).Select(parent.Child).Select(child =>
    {
        var at = new Vector2(child.Transform.LocalPosition.X, child.Transform.LocalPosition.Y) + new Vector2(child.Rect!.Min.X, child.Rect.Max.Y);
        return $"{at.X - parent.Rect!.Min.X:0},{parent.Rect.Max.Y - at.Y:0}";
    }));

    [Theory]
    [InlineData(GridConstraint.FixedColumns, false, Align.TopLeft, "10,5 70,5 10,55 70,55 10,105")]
    [InlineData(GridConstraint.FixedColumns, false, Align.TopLeft, "10,5 70,5 10,55 70,55 40,105", true)]
    [InlineData(GridConstraint.FixedRows, true, Align.TopLeft, "10,5 10,55 70,5 70,55 130,5")]
    [InlineData(GridConstraint.Flexible, false, Align.TopRight, "60,5 120,5 180,5 240,5 60,55")]
    public void A_grid_fills_its_cells_in_the_asked_order(GridConstraint constraint, bool fillsColumns, Align align, string corners, bool centersLastRow = false)
    {
        var grid = _screen.Box("grid", 0, 0, 290, 200);
        grid.Add<GridLayout>(g =>
        {
            (g.CellSize, g.Spacing, g.Padding) = (new Vector2(50, 40), new Vector2(10), new Padding(10, 0, 5, 5));
            (g.Constraint, g.ConstraintCount, g.FillsColumns, g.ChildAlign) = (constraint, 2, fillsColumns, align);
            g.CentersLastRow = centersLastRow;
        });
        for (var i = 0; i < 5; i++) _screen.Box("cell", 0, 0, 9, 9, grid);
        _screen.Host.Frames(1);
        Assert.Equal(corners, Corners(grid));
    }

    [Theory]
    [InlineData(3, "25,0 75,0 0,50")]
    [InlineData(8, "25,0 75,0 0,50 50,50 100,50 25,100 75,100 0,150")]
    public void Rows_take_turns_like_stones_of_a_wall(int count, string corners)
    {
        var grid = _screen.Box("grid", 0, 0, 150, 200);
        grid.Add<GridLayout>(g => (g.CellSize, g.Constraint, g.ConstraintCount, g.Staggers) = (new Vector2(50), GridConstraint.FixedColumns, 3, true));
        for (var i = 0; i < count; i++) _screen.Box("cell", 0, 0, 9, 9, grid);
        _screen.Host.Frames(1);
        Assert.Equal(corners, Corners(grid));
        Assert.Equal(50 * (count == 3 ? 2 : 4), grid.Get<GridLayout>()!.PreferredSize.Y);
    }

    [Fact]
    public void The_middle_stays_in_the_middle_when_the_window_changes()
    {
        _screen.Host.Platform.ScreenSize = new Vector2(2000, 1500);
        Assert.Equal(Vector3.Zero, InterfaceSpace.ToWorld(new Vector2(1000, 750)));
    }

    [Fact]
    public void A_column_grows_with_its_rows_and_forgets_those_that_leave()
    {
        var column = _screen.Box("column", 0, 0, 200, 10);
        column.Rect!.Pivot = new Vector2(0.5f, 1);
        column.Add<VerticalLayout>(l => (l.Spacing, l.Padding, l.Stretches) = (10, new Padding(5), true));
        column.Add<ContentFitter>();
        var rows = Enumerable.Range(0, 3).Select(i => _screen.Box("row", 0, 0, 50, 20 + i * 10, column)).ToList();
        _screen.Host.Frames(1);
        Assert.Equal("5,5 5,35 5,75", Corners(column));
        Assert.Equal((200, 120, 190), (column.Rect.Size.X, column.Rect.Size.Y, rows[0].Rect!.Size.X));

        // Between changes the rows may move freely.
        rows[2].Rect!.AnchoredPosition += new Vector2(0, -30);
        _screen.Host.Frames(2);
        Assert.Equal("5,5 5,35 5,105", Corners(column));

        SceneObject.Destroy(rows[0]);
        Canvas.UpdateAll();
        Assert.Equal((90, "5,5 5,45"), (column.Rect.Size.Y, Corners(column)[4..]));
    }

    /// <summary>Without a typeface each letter is half as wide as high, and a line 1.3 times as high.</summary>
    [Theory]
    [InlineData("one two three", 65, 50, 3)]
    [InlineData("one two three", 90, 70, 2)]
    [InlineData("one\n\ntwo", 500, 30, 3)]
    [InlineData("<color=red>one</color> <b>two</b> < 3 <x>", 1000, 152.4f, 1)]
    [InlineData("今天的新人。", 50, 50, 2)]
    [InlineData("<size=40>big</size> a", 1000, 80, 1)]
    public void Lines_break_where_the_language_allows(string content, float width, float widest, int lines)
    {
        var text = _screen.Box("text", 0, 0, width, 100).Add<Text>(t => (t.Size, t.Content) = (20, content));
        var line = content.Contains("size") ? 52 : 26;
        Assert.Equal(lines * line, text.PreferredHeight, 0.1f);
        if (lines == 1) Assert.Equal(widest, text.PreferredWidth, 0.1f);
    }

    [Fact]
    public void A_still_screen_costs_nothing_and_few_calls()
    {
        var picture = new Texture(4, 4);
        var sprite = new Sprite(picture, new PixelRect(0, 0, 4, 4)) { Border = new Vector4(1) };
        for (var i = 0; i < 100; i++)
        {
            var card = _screen.Box("card", i % 10 * 90 - 400, i / 10 * 70 - 300, 80, 60);
            card.Get<Image>()!.Sprite = sprite;
            _screen.Box("sign", 0, 0, 30, 30, card).Get<Image>()!.Sprite = sprite;
        }
        var graphics = (SilentGraphics)_screen.Host.Platform.Graphics;
        _screen.Host.Frames(30);
        var (calls, bytes) = (graphics.DrawCalls, GC.GetAllocatedBytesForCurrentThread());
        _screen.Host.Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Assert.Equal(100, graphics.DrawCalls - calls);
        // A button that breathes makes no garbage, either.
        var breathing = _screen.Canvas.Child(50);
        Tweens.Scale(breathing, new Vector3(1.1f), 0.5).PingPong();
        _screen.Host.Frames(10);
        bytes = GC.GetAllocatedBytesForCurrentThread();
        _screen.Host.Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }
}
