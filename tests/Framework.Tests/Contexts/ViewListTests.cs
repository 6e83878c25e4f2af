/*
 * Checks lists that build a row for each data string, alone, under a toggle group and with
 * GoToggles. The constructor registers the two row recipes and starts the application, MakeList
 * fills a list with a, b and c, and the tests then remove or select rows and compare the list, its
 * rows or the events heard. The row type Item gives its string as its id too, which is how rows
 * are named when they are removed or selected.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class ViewListTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public ViewListTests()
    {
        // Rows carry both kinds of toggle so that the same recipes serve each list type.
        foreach (var name in new[] { "Item", "First" })
            Recipes.Register(name, () =>
            {
                var item = new SceneObject(name);
                item.Add<Toggle>();
                item.Add<GoToggle>();
                item.Add<Item>();
                return item;
            });
        // Init returns an enumerator, of which these tests run only the first step.
        var steps = new SceneObject("Application").Add<GameApplication>().Init();
        steps.MoveNext();
    }

    public void Dispose() => _host.Dispose();

    private static T MakeList<T>(bool allowsAllOff = false) where T : GenericViewList<Item, string, string>, new()
    {
        var o = new SceneObject("List");
        o.Add<ToggleGroup>(group => group.AllowsAllOff = allowsAllOff);
        var list = o.Add<T>(static l => (l.templateDataFirst, l.templateData) = (new() { itemTemplatePath = "First" }, new() { itemTemplatePath = "Item" }));
        list.SetItems(["a", "b", "c"]);
        return list;
    }

    [Fact]
    public void The_first_item_has_a_template_of_its_own_also_after_a_reset()
    {
        var list = MakeList<GenericViewList<Item, string, string>>();
        list.SetItems(["a", "b"]);
        Assert.Equal(["First a", "Item b"], list.sceneObjectList.Select(static (o, i) => $"{o.Name} {o.Get<Item>()!.Data}"));
        list.RemoveItemById("a");
        // An id that is not in the list is passed over without an exception.
        list.RemoveItemById("x");
        Assert.Equal("b", Assert.Single(list.ItemList)!.Data);
    }

    /// <summary>As a recipe takes its ingredients with it.</summary>
    [Theory]
    [InlineData("a", "b")]
    [InlineData("b", "a")]
    [InlineData("c", "ab")]
    [InlineData("", "")]
    public void Whoever_hears_that_an_item_goes_may_remove_others(string alsoRemoved, string left)
    {
        var list = MakeList<GenericViewList<Item, string, string>>();
        // The callback changes the list in the middle of the removal of c. With "a" only b is
        // left, asking for c again takes nothing more, and the empty case resets the whole list.
        list.ItemRemovedAction = _ =>
        {
            if (alsoRemoved.Length > 0) list.RemoveItemById(alsoRemoved);
            else list.Reset();
        };
        list.RemoveItemById("c");
        // Gives destroyed rows a frame to leave the scene before they are counted.
        _host.Frames(1);
        Assert.Equal(left, string.Concat(list.ItemList.Select(static item => item!.Data)));
        Assert.Equal(left.Length, SceneObject.FindAll<Item>().Count);
    }

    [Theory]
    [InlineData(false, "+b +c")]
    [InlineData(true, "+b -b +c -c")]
    public void A_toggle_tells_who_is_selected_and_who_no_longer(bool allowsAllOff, string expected)
    {
        var list = MakeList<ToggleViewList<Item, string, string>>(allowsAllOff);
        var heard = new List<string>();
        list.ToggleSelectedEvent += item => heard.Add($"+{item!.Data}");
        list.ToggleUnSelectedEvent += item => heard.Add($"-{item!.Data}");
        // b is selected, then c through its toggle, then a silently: its false keeps back +a, but
        // c still reports -c where all may be off.
        list.SelectItemById("b", true);
        list.sceneObjectList[2].Get<Toggle>()!.IsOn = true;
        list.SelectItemById("a", false);
        Assert.Equal((expected, 0), (string.Join(" ", heard), list.SelectedIndex));
        list.ResetSelected();
        Assert.Equal((-1, false), (list.SelectedIndex, list.sceneObjectList[0].Get<Toggle>()!.IsOn));
    }

    [Theory]
    [InlineData("a", "b")]
    [InlineData("b", null)]
    [InlineData("c", "b")]
    public void The_selection_stays_with_its_item(string removed, string? selected)
    {
        var list = MakeList<GoToggleViewList<Item, string, string>>();
        list.sceneObjectList[1].Get<GoToggle>()!.DoOnClick();
        list.sceneObjectList[1].Get<GoToggle>()!.DoOnClick();
        // Two clicks leave b selected. Removing a moves b from index 1 to 0 and the selection
        // follows; removing b itself leaves none.
        list.RemoveItemById(removed);
        Assert.Equal(selected, list.SelectedItem?.Data);
        list.SelectItemByIndex(1, true);
        Assert.Equal([false, true], list.sceneObjectList.Select(static o => o.Get<GoToggle>()!.IsOn));
    }

    private sealed class Item : Component, IGenericListData<string>, IIdentifiable<string>
    {
        public string Data { get; private set; } = "";

        public void SetData(string data) => Data = data;

        public string GetId() => Data;

        public bool Identify(string other) => Data == other;
    }
}
