using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class ShelfTests : StartedGame<OneScene>
{
    private readonly SceneObject _canvas;
    private readonly LumoScrollControl _shelf;
    private readonly List<LumoScrollDragButton> _items = [];

    public ShelfTests() : base(OneScene.Register)
    {
        _canvas = Ui.Canvas(SceneObject.Find("CoverPage")!);
        _shelf = Ui.Shelf(_canvas, 0, -250, 600, 140, new Vector2(120));
        Fill(_shelf, 9, _items);
        Player.Frames(3);
    }

    private static void Fill(LumoScrollControl list, int count, List<LumoScrollDragButton> items)
    {
        for (var i = 0; i < count; i++)
        {
            items.Add(Ui.Button<LumoScrollDragButton>(list.Content, $"{i}", "card-white", 0, 0, 120, 120));
            items[i].m_DefaultDragType = DragMoveType.Vertical;
        }
    }

    private static string Order(LumoScrollControl list) =>
        string.Concat(Enumerable.Range(0, list.Content.ChildCount).Select(i => list.Content.Child(i).Name));

    private static bool IsAt(Component thing, Vector3 place) => Vector3.Distance(thing.Transform.Position, place) < 0.01f;

    /// <summary>In layout units from where the thing lies.</summary>
    private void Drag(Component thing, float x, float y)
    {
        Lift(thing, x, y);
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(1);
    }

    private void Lift(Component thing, float x, float y)
    {
        var from = InterfaceSpace.ToScreen(thing.Transform.Position);
        Player.Platform.Next.Pointer = from;
        Player.Frames(1);
        Player.Platform.Next.PointerDown = true;
        Player.Frames(1);
        for (var i = 1; i <= 20; i++)
        {
            Player.Platform.Next.Pointer = from + new Vector2(x, y) * InterfaceSpace.PixelsPerUnit * i / 20;
            Player.Frames(1);
        }
        Player.Seconds(0.3);
    }

    [Fact]
    public void Along_the_shelf_it_scrolls()
    {
        var before = _items[4].Transform.Position.X;
        Drag(_items[2], -200, 60);
        Assert.True(_items[4].Transform.Position.X < before - 150 * InterfaceSpace.Scale);
        Assert.Equal("012345678", Order(_shelf));
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void Without_a_list_it_stays_where_it_is_dropped_or_comes_back_by_itself()
    {
        var alone = Ui.Button<LumoScrollDragButton>(_canvas, "alone", "card-white", 0, 100, 120, 120);
        Player.Frames(2);
        var home = alone.Transform.Position;
        Drag(alone, 150, 0);
        Assert.True(IsAt(alone, home + new Vector3(150 * InterfaceSpace.Scale, 0, 0)));
        alone.AutoBack = true;
        Drag(alone, -150, 60);
        Assert.True(IsAt(alone, home + new Vector3(150 * InterfaceSpace.Scale, 0, 0)));
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    /// <summary>A chosen thing has another size than it had when its picture was taken out.</summary>
    [Fact]
    public void Home_may_change_its_size_while_its_picture_is_out()
    {
        var item = _items[2];
        item.m_DragTrans = Ui.Picture(item.Object, "card-white", 0, 0, 90, 90).Object;
        for (var i = 0; i < 3; i++)
        {
            item.Transform.LocalScale = new(1.2f);
            Lift(item, 0, 150);
            item.Transform.LocalScale = Vector3.One;
            Player.Platform.Next.PointerDown = false;
            Player.Seconds(2);
            Assert.Equal(item.Object, item.m_DragTrans.Parent);
            Assert.Equal(1, item.m_DragTrans.Transform.LocalScale.X, 2);
        }
    }

    /// <summary>A list in a row scrolls sideways.</summary>
    [Theory]
    [InlineData(DragMoveType.Vertical, 100, 50, true, "scrolls")]
    [InlineData(DragMoveType.Vertical, 100, 100, true, "scrolls")]
    [InlineData(DragMoveType.Vertical, 50, 100, true, "comes out")]
    [InlineData(DragMoveType.Vertical, 50, 100, false, "scrolls")]
    [InlineData(DragMoveType.Both, 100, 0, true, "comes out")]
    [InlineData(DragMoveType.Horizontal, 100, 0, true, "scrolls")]
    [InlineData(DragMoveType.Horizontal, 0, 100, true, "")]
    public void The_first_movement_decides(DragMoveType comesOutBy, float x, float y, bool mayMove, string does)
    {
        var item = _items[1];
        (item.m_DefaultDragType, item.m_EnableMove) = (comesOutBy, mayMove);
        var other = _items[3].Transform.Position;
        Lift(item, x, y);
        var isOut = item.Object.Parent == _shelf.DragRootObj;
        Assert.Equal(does, isOut ? "comes out" : IsAt(_items[3], other) ? "" : "scrolls");
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(1);
        item.SetDragEnable(false);
        other = _items[3].Transform.Position;
        Lift(item, x, y);
        Assert.True(IsAt(_items[3], other) && item.Object.Parent == _shelf.Content);
    }

    [Fact]
    public void A_list_finds_its_parts_by_itself()
    {
        var window = Ui.Place(_canvas, "List", 0, 100, 300, 200);
        window.Add<ScrollView>();
        var grid = Ui.Group(window, "Content").Add<GridLayout>();
        var list = window.Add<LumoScrollControl>();
        list.LoadItemList(null);
        Player.Seconds(1);
        Assert.True(LumoMainController.Instance.TouchEnable);
        Assert.Equal((grid, window), (list.GridGroup, list.DragRootObj.Parent));
    }

    [Fact]
    public void A_list_opens_where_its_chosen_item_is_whole()
    {
        var window = Ui.Place(_canvas, "List", 0, 100, 120, 300);
        window.Add<ScrollView>();
        Ui.Group(window, "Content").Add<GridLayout>().CellSize = new Vector2(120);
        var list = window.Add<LumoScrollControl>();
        List<LumoScrollDragButton> items = [];
        list.Opening = () => [items[4].Object];
        list.LoadItemList(() => Fill(list, 7, items));
        Player.Seconds(1);
        Assert.Equal(-90, window.Transform.ToLocal(items[4].Transform.Position).Y, 0.1f);
    }

    [Theory]
    [InlineData(false, false, 300, "012345678")]
    [InlineData(true, false, 300, "01345678")]
    [InlineData(true, true, 300, "012345678")]
    [InlineData(true, false, 50, "012345678")]
    public void Across_it_an_item_comes_out_and_goes_back_or_stays(bool staysOutside, bool autoBack, float up, string order)
    {
        (_shelf.Enable_Stay_Outside, _items[2].AutoBack) = (staysOutside, autoBack);
        var (home, next) = (_items[2].Transform.Position, _items[3].Transform.Position);
        Drag(_items[2], 20, up);
        Assert.Equal(order, Order(_shelf));
        var isBack = order.Length == 9;
        Assert.Equal(isBack, IsAt(_items[2], home));
        // The others close the gap of one that stays out.
        Assert.Equal(isBack ? next.X : home.X, _items[3].Transform.Position.X, 2);
        Assert.True(_shelf.m_GridGroup.Enabled);
        Assert.Equal(1, _items[2].Transform.LocalScale.X, 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_follows_the_finger_goes_into_its_goal_and_is_in_its_place_again(bool dragsItsPicture)
    {
        var slot = Ui.Picture(_canvas, "card-white", 200, 250, 150, 150).Object.Add<DropPlace>();
        var item = _items[1];
        var picture = Ui.Picture(item.Object, "card-white", 0, 0, 80, 80);
        if (dragsItsPicture) item.m_DragTrans = picture.Object;
        item.m_Goal = slot;
        var dropped = new List<string>();
        slot.Dropped += b => dropped.Add($"on the slot: {b.ButtonKey}");
        item.OnDropEvent += (_, screen) => dropped.Add(slot.Contains(screen) ? "hit" : "missed");
        Player.Frames(2);
        var (home, goal) = (picture.Transform.Position, InterfaceSpace.ToWorld(item.Goal!.Value));
        var way = (goal - home) / InterfaceSpace.Scale;
        Lift(item, way.X, way.Y);
        Assert.True(IsAt(picture, goal));
        Assert.True(picture.Transform.WorldScale.X > item.Object.Parent!.Transform.WorldScale.X * 1.1f);
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(1);
        Assert.Equal(["hit", "on the slot: 1"], dropped);
        Assert.True(IsAt(picture, home));
        Assert.Equal("012345678", Order(_shelf));
        Drag(item, 0, 200);
        Assert.Equal("missed", dropped[^1]);
        Assert.True(IsAt(picture, home));
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    /// <summary>As when a pop-up opens while a child drags.</summary>
    [Fact]
    public void What_is_hidden_in_mid_drag_is_home_at_once_and_can_be_dragged_again()
    {
        var home = _items[2].Transform.Position;
        Lift(_items[2], 0, 300);
        Assert.False(IsAt(_items[2], home));
        _canvas.SetActive(false);
        Assert.True(IsAt(_items[2], home));
        Assert.Equal("012345678", Order(_shelf));
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(0.5);
        _canvas.SetActive(true);
        Player.Frames(2);
        Assert.True(_shelf.m_GridGroup.Enabled);
        Assert.True(LumoMainController.Instance.TouchEnable);
        Lift(_items[2], 0, 300);
        Assert.False(IsAt(_items[2], home));
    }

    [Theory]
    [InlineData(true, 1300, 300, 9)]
    [InlineData(true, -1000, 0, 0)]
    [InlineData(true, 80, -200, 1)]
    [InlineData(false, 0, 0, 0)]
    [InlineData(false, 210, -10, 2)]
    [InlineData(false, 140, -150, 4)]
    [InlineData(false, 400, -2000, 9)]
    public void An_item_is_put_in_between_those_where_it_was_dropped(bool isRow, float x, float y, int index)
    {
        var list = _shelf;
        if (!isRow) Fill(list = Ui.Shelf(_canvas, 0, 100, 500, 300, new Vector2(120), columns: 3), 9, []);
        Player.Frames(2);
        // Counted from the upper left corner of the first item.
        var first = list.Content.Child(0).Transform.Position - new Vector3(60, -60, 0) * InterfaceSpace.Scale;
        var item = Ui.Button<LumoScrollDragButton>(_canvas, "x", "card-white", 0, 0, 120, 120).Object;
        item.Transform.Position = first + new Vector3(x, y, 0) * InterfaceSpace.Scale;
        list.Insert(item);
        Player.Seconds(0.5);
        Assert.Equal("012345678".Insert(index, "x"), Order(list));
        Assert.Equal(list.GridGroup.PlaceOf(item)!.Value, item.Transform.LocalPosition);
    }

    [Theory]
    [InlineData(false, 3, 7, 10, 5, 390)]
    [InlineData(false, 1, 4, 0, 0, 480)]
    [InlineData(true, 2, 5, 10, 5, 390)]
    [InlineData(true, 1, 0, 16, 5, -6)]
    public void The_content_is_as_long_as_its_items_need(bool isRow, int across, int count, float gap, float edge, float length)
    {
        var list = Ui.Shelf(_canvas, 0, 100, 500, 300, new Vector2(120), isRow ? 0 : across);
        (list.GridGroup.ConstraintCount, list.GridGroup.Spacing, list.GridGroup.Padding) = (across, new Vector2(gap), new Padding(edge));
        Fill(list, count, []);
        list.InitSize();
        var size = list.Content.Rect!.Size;
        Assert.Equal(length, isRow ? size.X : size.Y, 2);
    }

    [Fact]
    public void A_piece_destroyed_on_its_way_home_leaves_the_game_touchable()
    {
        var piece = Ui.Button<LumoUIDragButton>(_shelf.m_DragRootObj, "piece", "card-white", 0, 300, 120, 120);
        Player.Frames(2);
        var from = InterfaceSpace.ToScreen(piece.Transform.Position);
        Player.Drag(from, from + new Vector2(400, 100));
        Assert.False(LumoMainController.Instance.TouchEnable);
        SceneObject.Destroy(piece.Object);
        Player.Frames(2);
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void A_piece_stopped_on_its_way_home_is_there_at_once_and_can_be_dragged_again()
    {
        var piece = Ui.Button<LumoUIDragButton>(_shelf.m_DragRootObj, "piece", "card-white", 0, 300, 120, 120);
        piece.m_EnableBackAnimation = true;
        Player.Frames(2);
        var home = piece.Transform.Position;
        for (var i = 0; i < 2; i++)
        {
            var from = InterfaceSpace.ToScreen(home);
            Player.Drag(from, from + new Vector2(400, 100));
            Assert.False(LumoMainController.Instance.TouchEnable);
            Tweens.Cancel(piece.Object);
            Player.Frames(2);
            Assert.Equal((true, true), (LumoMainController.Instance.TouchEnable, IsAt(piece, home)));
        }
    }

    [Fact]
    public void A_scrolled_list_takes_new_items_and_shows_the_first_of_them_even_in_a_pause()
    {
        var (first, place) = (_items[0].Transform.Position, _shelf.Content.Transform.Position);
        Drag(_items[3], -300, 0);
        LumoMainController.Instance.PauseGame();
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
        foreach (var isHidden in new[] { false, true })
        {
            _shelf.LoadItemList(static () => throw new InvalidOperationException("is meant to fail"));
            Player.Seconds(0.2);
            if (isHidden) _shelf.Object.SetActive(false);
            Player.Seconds(isHidden ? 0 : 1);
            Assert.True(LumoMainController.Instance.TouchEnable);
            Assert.True(Vector3.Distance(place, _shelf.Content.Transform.Position) < 0.01f);
        }
    }

    /// <summary>As when a pop-up opens over it just then.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.5)]
    public void A_list_that_is_hidden_before_its_new_items_lie_there_takes_them_all_the_same(double seconds)
    {
        _canvas.SetActive(seconds > 0);
        _shelf.LoadItemList(() => Fill(_shelf, 3, []));
        Player.Seconds(seconds);
        _canvas.SetActive(false);
        Player.Seconds(0.5);
        _canvas.SetActive(true);
        Player.Seconds(1);
        Assert.Equal(("012", true), (Order(_shelf), LumoMainController.Instance.TouchEnable));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.5)]
    public void Of_two_wishes_for_new_items_the_later_one_counts(double seconds)
    {
        _shelf.LoadItemList(() => Fill(_shelf, 3, []));
        Player.Seconds(seconds);
        _shelf.LoadItemList(() => Fill(_shelf, 5, []));
        Player.Seconds(2);
        Assert.Equal(("01234", true), (Order(_shelf), LumoMainController.Instance.TouchEnable));
    }

    [Fact]
    public void A_piece_that_nobody_manages_to_take_goes_home()
    {
        var home = _items[2].Transform.Position;
        _items[2].AutoBack = true;
        _items[2].OnDropEvent += static (_, _) => throw new InvalidOperationException("is meant to fail");
        Drag(_items[2], 0, 300);
        Assert.True(IsAt(_items[2], home));
        Lift(_items[2], 0, 300);
        Assert.False(IsAt(_items[2], home));
    }

    [Fact]
    public void A_touch_before_new_items_lie_still_is_answered_by_the_one_that_comes_to_rest_there()
    {
        var clicked = new List<string>();
        var place = InterfaceSpace.ToScreen(_items[1].Transform.Position);
        _shelf.LoadItemList(() =>
        {
            foreach (var name in (string[])["a", "b", "c"])
                Ui.Button<LumoUINormalButton>(_shelf.Content, name, "card-white", 0, 0, 120, 120).OnClickEvent += b => clicked.Add(b.ButtonKey!);
        });
        Player.Seconds(0.45);
        Player.Tap(place);
        Assert.Empty(clicked);
        Player.Seconds(0.5);
        Assert.Equal(["b"], clicked);
    }

    /// <summary>Fingers that come and go at any moment, while the list is laid out anew, hidden, or touch is blocked.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Whatever_is_pulled_at_in_whatever_order_everything_comes_home(bool isInserted, bool fliesBack)
    {
        (_shelf.Enable_Insert_Action, _shelf.Enable_Stay_Outside) = (isInserted, false);
        foreach (var item in _items) item.m_EnableBackAnimation = fliesBack;
        for (var seed = 0; seed < 120; seed++)
        {
            var random = new Random(seed);
            var steps = new List<string>();
            for (var i = 0; i < 14; i++)
            {
                var step = random.Next(10);
                var item = _items[random.Next(_items.Count)];
                steps.Add($"{step}({item.Name})");
                if (step < 3)
                {
                    Player.Platform.Next.Pointer = InterfaceSpace.ToScreen(item.Transform.Position);
                    Player.Frames(1);
                    Player.Platform.Next.PointerDown = true;
                }
                else if (step < 6)
                {
                    var way = new Vector2(random.Next(-300, 300), random.Next(-100, 500)) / 5;
                    for (var part = 0; part < 5; part++)
                    {
                        Player.Platform.Next.Pointer += way;
                        Player.Frames(1);
                    }
                }
                else if (step == 6) Player.Platform.Next.PointerDown = false;
                else if (step == 7) _shelf.UpdateGrid(animated: true);
                else if (step == 8) Tweens.Cancel(item.Object);
                else _canvas.SetActive(!_canvas.ActiveSelf);
                using (random.Next(5) == 0 ? LumoMainController.BlockTouch() : default) Player.Frames(random.Next(1, 12));
            }
            Player.Platform.Next.PointerDown = false;
            _canvas.SetActive(true);
            Player.Seconds(1.5);
            var isHome = _items.TrueForAll(b => Vector3.Distance(_shelf.GridGroup.PlaceOf(b.Object)!.Value, b.Transform.LocalPosition) < 0.1f);
            Assert.True(isHome && _shelf.GridGroup.Enabled && Order(_shelf) == "012345678" && LumoMainController.Instance.TouchEnable, $"{seed}: {string.Join(" ", steps)}: {Order(_shelf)}");
        }
    }
}
