/*
 * Checks the loading helpers: making objects from templates, finding or adding components, and
 * copying resources. The constructor registers a lamp with an inactive bulb and raises the shared
 * parent, so the tests can tell local from world placement and active from inactive children. A
 * path without a template gives an empty object or nothing, depending on the helper called.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class LoadTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _parent = new("Parent");

    public LoadTests()
    {
        Recipes.Register("lamp", static () =>
        {
            var lamp = new SceneObject("lamp");
            lamp.Transform.LocalPosition = Vector3.UnitX;
            var bulb = new SceneObject("bulb", lamp);
            // The component sits only on the bulb, which is inactive, so a search finds it just
            // when inactive objects are included.
            bulb.Add<QVRotate>();
            bulb.SetActive(false);
            return lamp;
        });
        // The height of 5 separates the options for a lamp made at x = 1: Non puts it on the
        // parent at (0, 5), Local keeps its offset and gives (1, 5), World keeps its world
        // position (1, 0).
        _parent.Transform.LocalPosition = new Vector3(0, 5, 0);
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("lamp", TransStayOption.Non, 0, 5)]
    [InlineData("lamp", TransStayOption.Local, 1, 5)]
    [InlineData("lamp", TransStayOption.World, 1, 0)]
    [InlineData("", TransStayOption.Non, 0, 5)]
    [InlineData("no such thing", TransStayOption.Non, 0, 5)]
    public void A_template_or_an_empty_object_stands_where_it_should(string path, TransStayOption option, float x, float y)
    {
        var made = LumoLoad.InstantiateOrCreate(path, _parent, option);
        Assert.Equal((_parent, new Vector3(x, y, 0)), (made.Parent, made.Transform.Position));
        // Instantiate returns null where InstantiateOrCreate falls back to an empty object, so
        // only "lamp" gives something here.
        Assert.Equal(path == "lamp", LumoLoad.Instantiate(path, _parent) is not null);
    }

    [Theory]
    [InlineData(true, "bulb")]
    [InlineData(false, "lamp")]
    public void A_component_is_found_below_or_else_added_at_the_top(bool includeInactive, string owner)
    {
        // Each call makes a lamp of its own. If the bulb is passed over, the component is added to
        // the lamp itself, which is why the owner's name changes with the flag.
        var byClass = LumoLoad.InstantiateOrCreateInChildren<QVRotate>("lamp", _parent, TransStayOption.Non, includeInactive);
        var byType = LumoLoad.InstantiateOrCreateInChildren(typeof(QVRotate), "lamp", _parent, TransStayOption.Non, includeInactive);
        Assert.Equal((owner, owner), (byClass.Object.Name, byType!.Object.Name));
        // An existing component is returned as it is and no second one is added.
        Assert.Same(byClass, LumoLoad.GetOrAddComponent<QVRotate>(byClass));
        LumoLoad.RemoveComponent<QVRotate>(byClass);
        // A frame runs before the check, so a removal that is carried out at the end of a frame
        // counts too.
        _host.Frames(1);
        Assert.Null(byClass.Object.Get<QVRotate>());
    }

    [Fact]
    public void What_cannot_be_had_gives_nothing_and_changes_nothing()
    {
        // An interface can't be added as a component, so the answer is null, as it is for a
        // missing object.
        Assert.Null(LumoLoad.GetOrAddComponent(typeof(IDragGoal), _parent));
        Assert.Null(LumoLoad.GetOrAddComponent<QVRotate>((SceneObject?)null));
        Assert.Null(LumoLoad.InstantiateOrCreateAssets<Material>("no such thing"));
        var image = _parent.Add<Image>();
        var sprite = image.Sprite = QVTool.TextureToSprite(new Texture(4, 4));
        // A missing sprite leaves the picture as it was instead of clearing it.
        LumoSprite.SetSprite(image, "no such thing", nativeSize: true);
        Assert.Same(sprite, image.Sprite);
    }

    [Fact]
    public void A_copied_resource_changes_alone()
    {
        var shared = new Material("Toon") { Color = Color.White };
        Recipes.Register("paint", () => shared);
        // The caller gets a copy, so painting it black leaves the shared material white.
        LumoLoad.InstantiateOrCreateAssets<Material>("paint")!.Color = Color.Black;
        Assert.Equal(Color.White, shared.Color);
    }
}
