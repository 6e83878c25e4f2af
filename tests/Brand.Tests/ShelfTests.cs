using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class ShelfTests : StartedGame<OneScene>
{
    private readonly LumoScrollControl _shelf;
    private readonly List<LumoScrollDragButton> _items = [];

    public ShelfTests() : base(OneScene.Register)
    {
        _shelf = Ui.Shelf(Ui.Canvas(SceneObject.Find("CoverPage")!), 0, -250, 600, 140, new Vector2(120));
        for (var i = 0; i < 9; i++)
        {
            _items.Add(Ui.Button<LumoScrollDragButton>(_shelf.Content, $"{i}", "card-white", 0, 0, 120, 120));
            _items[i].m_DefaultDragType = DragMoveType.Vertical;
        }
        Player.Frames(3);
    }

    private string Order => string.Concat(Enumerable.Range(0, _shelf.Content.ChildCount).Select(i => _shelf.Content.Child(i).Name));

    private void Drag(LumoScrollDragButton item, float x, float y)
    {
        var from = InterfaceSpace.ToScreen(item.Transform.Position);
        Player.Drag(from, from + new Vector2(x, y) * InterfaceSpace.PixelsPerUnit, 20);
        Player.Seconds(0.5);
    }

    [Fact]
    public void Along_the_shelf_it_scrolls()
    {
        var before = _items[4].Transform.Position.X;
        Drag(_items[2], -200, 60);
        Assert.True(_items[4].Transform.Position.X < before - 150 * InterfaceSpace.Scale);
        Assert.Equal("012345678", Order);
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Theory]
    [InlineData(false, 300, "012345678")]
    [InlineData(true, 300, "01345678")]
    [InlineData(true, 50, "012345678")]
    public void Across_it_an_item_comes_out_and_goes_back_or_stays(bool staysOutside, float up, string order)
    {
        _shelf.Enable_Stay_Outside = staysOutside;
        var (home, next) = (_items[2].Transform.Position, _items[3].Transform.Position);
        Drag(_items[2], 20, up);
        Assert.Equal(order, Order);
        var isBack = order.Length == 9;
        Assert.Equal(isBack, Vector3.Distance(home, _items[2].Transform.Position) < 0.01f);
        // The others close the gap of one that stays out.
        Assert.Equal(isBack ? next.X : home.X, _items[3].Transform.Position.X, 2);
        Assert.True(_shelf.m_GridGroup.Enabled);
    }

    [Fact]
    public void A_piece_destroyed_on_its_way_home_leaves_the_game_touchable()
    {
        var piece = Ui.Button<LumoUIDragButton>(_shelf.m_DragRootObj, "piece", "card-white", 0, 300, 120, 120);
        piece.m_EnableBackAnimation = true;
        Player.Frames(2);
        var from = InterfaceSpace.ToScreen(piece.Transform.Position);
        Player.Drag(from, from + new Vector2(400, 100));
        Assert.False(LumoMainController.Instance.TouchEnable);
        SceneObject.Destroy(piece.Object);
        Player.Frames(2);
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void A_scrolled_list_takes_new_items_and_shows_the_first_of_them()
    {
        var first = _items[0].Transform.Position;
        Drag(_items[3], -300, 0);
        _shelf.LoadItemList(() =>
        {
            for (var i = 0; i < 7; i++) Ui.Button<LumoScrollDragButton>(_shelf.Content, "new", "card-white", 0, 0, 120, 120);
        });
        Player.Seconds(0.2);
        Assert.False(LumoMainController.Instance.TouchEnable);
        Player.Seconds(1);
        Assert.True(LumoMainController.Instance.TouchEnable);
        Assert.Equal(7, _shelf.Content.ChildCount);
        Assert.True(Vector3.Distance(first, _shelf.Content.Child(0).Transform.Position) < 0.01f);
        _shelf.LoadItemList(static () => { });
        Player.Seconds(0.2);
        _shelf.Object.SetActive(false);
        Assert.True(LumoMainController.Instance.TouchEnable);
    }
}
