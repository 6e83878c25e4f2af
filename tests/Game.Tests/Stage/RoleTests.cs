/*
 * Checks single people without the jobs around them: how LumoRoleControl creates and destroys
 * them, how clothes are added, hidden, reset and removed, and how the skin bends at the elbow.
 * Each test takes its people from the running game's role control and works on their Dress unit.
 * The last test does without a person: it registers small models of its own and gives them
 * straight to the loader, to see which renderers and materials come out.
 */
using System.Numerics;
using Engine;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>What single people and their clothes can do.</summary>
public sealed class RoleTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    private static LumoRoleControl Roles => The<LumoRoleControl>();

    [Fact]
    public void A_main_role_is_the_same_person_each_time_until_destroyed()
    {
        // Kind and name together make the key: Ada is found again, and Bea of the same kind is
        // somebody else.
        var ada = Roles.GetOrCreateMainRole("Girl", "Ada", recordDress: false)!;
        Assert.Same(ada, Roles.GetOrCreateMainRole("Girl", "Ada", recordDress: false));
        Assert.NotSame(ada, Roles.GetOrCreateMainRole("Girl", "Bea", recordDress: false));
        // Destroying somebody who was never created answers false and changes nothing for Ada.
        Assert.False(Roles.DestoryMainRole("Girl", "Cleo"));
        Assert.True(Roles.DestoryMainRole("Girl", "Ada"));
        // The object lives on until the frame is over, so the check has to wait for one.
        _game.Player.Frames(1);
        Assert.False(Alive(ada));
        Assert.NotNull(Roles.GetOrCreateMainRole("Girl", "Ada", recordDress: false));
    }

    [Fact]
    public void People_and_their_later_clothes_take_their_parents_layer_also_below_one_that_sleeps()
    {
        var parent = new SceneObject("Parent") { Layer = 7 };
        // Under a parent that is switched off the new person is inactive too, but must be ready
        // and able to dress without waiting to be switched on.
        parent.SetActive(false);
        var groom = Roles.CreateTempRole("Boy", "Boy", parent)!;
        // Put on after creation, so the layer must also be handed to clothes that come later.
        groom.Dress.AddDressItem("boy_suit_006");
        Assert.True(groom.IsReady && groom.Dress.ItemIsDressed("boy_suit_006"));
        Assert.All(groom.Object.GetAllInChildren<Component>(includeInactive: true), static c => Assert.Equal(7, c.Object.Layer));
        // Adding a unit that is already there gives back the existing one.
        Assert.Same(groom.AddUnit<LumoRoleDress>(), groom.Dress);
    }

    /// <param name="side">-1 in a mirror.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_bent_arm_is_as_thick_at_the_elbow_as_a_straight_one(int side)
    {
        var person = Roles.CreateTempRole("Girl", "Girl", null)!.Object;
        // A negative scale mirrors the person and reverses the sense of turns, which the skinning
        // must bear without the elbow changing its thickness.
        person.Transform.LocalScale = new Vector3(side, 1, 1);
        var skin = person.GetAllInChildren<SkinnedRenderer>().Single(static r => r.Name == "Body");
        var elbow = skin.Bones.Single(static b => b!.Object.Name == "Forearm_Left")!;
        float[] FromElbow()
        {
            var points = new Vector3[skin.Mesh!.Points.Length];
            // Bakes the skin in the pose that the bones have now, so the function has to be called
            // again after each turn of the elbow. Distances are taken in world space.
            skin.BakePoints(points);
            return Array.ConvertAll(points, p => Vector3.Distance(skin.Transform.ToWorld(p), elbow.Position));
        }
        elbow.LocalRotation = Quaternion.Identity;
        var straight = FromElbow();
        // 0.7 of a half turn, that is 126 degrees, a strong bend.
        elbow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI * 0.7f);
        var bent = FromElbow();
        // The points near the elbow are chosen in the straight pose and kept by index, so the same
        // points are compared after the bend.
        var around = Enumerable.Range(0, bent.Length).Where(i => straight[i] < 0.035f).ToList();
        // Without this the check below would pass on an empty list.
        Assert.True(around.Count > 10);
        // A point 0.030 from the straight elbow must stay between 0.024 and 0.0303 when bent: the
        // skin may sink in a little but hardly bulge.
        Assert.All(around, i => Assert.InRange(bent[i] / straight[i], 0.8f, 1.01f));
    }

    [Fact]
    public void What_is_worn_can_be_hidden_made_anew_and_taken_off_by_category()
    {
        var groom = Roles.CreateTempRole("Boy", "Boy", null)!;
        groom.Dress.AddDressItem(["bridegroom_tie_001_01", "bridegroom_jacket_001_01"]);
        // Looked up anew at each use, because a reset replaces the renderer and a kept reference
        // would point to the old one.
        SkinnedRenderer Tie() => groom.Dress.GetDressItem("bridegroom_tie_001_01")!.ItemRenderers[0];
        groom.Dress.SetDressItemsActiveByCategory("tie", active: false);
        Assert.False(Tie().Object.ActiveSelf);
        groom.Dress.SetDressItemsActive("bridegroom_tie_001_01", active: true);
        var (before, changes) = (Tie(), new List<string>());
        Assert.True(before.Object.ActiveSelf);
        // Marks the old renderer, so that the one made by the reset can be told from it.
        before.Color = Color.Black;
        groom.Dress.OnRendererChanged += (renderer, added) => changes.Add((added ? "+" : "-") + renderer.Name);
        groom.Dress.ResetDressItem("bridegroom_tie_001_01");
        Assert.True(!Alive(before) && Tie().Color != Color.Black);
        // The old renderer is reported as gone before the new one is reported as added, so
        // listeners never have to hold both.
        Assert.Equal([$"-{Tie().Name}", $"+{Tie().Name}"], changes);
        groom.Dress.RemoveDressItemByCategory("tie");
        Assert.Equal(["bridegroom_jacket_001_01"], groom.Dress.GetAllNonMainItemIds());
    }

    [Fact]
    public void Things_on_the_skeleton_are_no_clothes()
    {
        var bride = Roles.CreateTempRole("Girl", "Girl", null)!;
        var worn = bride.Dress.GetAllDressIds();
        Assert.True(bride.Dress.AddDressObject("robe", "Role/girl/bathrobe/spa_bathrobe_girl"));
        // A key can be taken only once; the second try is refused and leaves the first robe in
        // place.
        Assert.False(bride.Dress.AddDressObject("robe", "Role/girl/bathrobe/spa_bathrobe_girl"));
        Assert.False(bride.Dress.AddDressObject("nothing", ""));
        Assert.Null(bride.Dress.GetDressObject("nothing"));
        // The robe hangs on the skeleton but isn't listed as worn, so it can't get into a list of
        // clothes taken from here.
        Assert.Equal(worn, bride.Dress.GetAllDressIds());
        Assert.True(bride.Dress.RemoveDressObject("robe", destoryGo: true));
        Assert.False(bride.Dress.RemoveDressObject("robe", destoryGo: true));
    }

    /// <summary>
    /// With a material, the targets decide what stays: naming A leaves A alone, in red. Without a
    /// material the targets are ignored, and both renderers stay with their own.
    /// </summary>
    [Theory]
    [InlineData(true, "A", "A:red")]
    [InlineData(true, "", "A:red B:red")]
    [InlineData(false, "A", "A:own B:own")]
    public void Materials_go_to_the_renderers_that_are_named_and_the_others_stay_out(bool hasMaterial, string target, string expected)
    {
        Recipes.Register("twins", static () =>
        {
            var model = new SceneObject("twins");
            foreach (var name in (string[])["A", "B"]) new SceneObject(name, model).Add<MeshRenderer>(static r => r.SharedMaterial = new Material("Toon") { Name = "own" });
            return model;
        });
        Recipes.Register("red", static () => new Material("Toon") { Name = "red" });
        var part = new LumoAssetModelHolder { assetPath = "twins", targetSmrs = [.. target.Split('.', StringSplitOptions.RemoveEmptyEntries)] };
        if (hasMaterial) part.materialHolders.Add(new LumoAssetMaterialHolder { assetPath = "red" });
        // The same part twice, so that the loader has to give each copy a name of its own with its
        // index.
        var item = new LumoDressItemHolder { id = "thing", modelHolders = [part, part] };
        item.LinkParent(null);
        var loader = new SceneObject("Loader").Add<LumoDressItemLoader>();
        loader.LoadItemDict([item], loaded =>
        {
            Assert.Equal(["thing_0", "thing_1"], loaded[item].Select(static m => m.Name));
            Assert.Equal(expected, string.Join(" ", loaded[item][0].GetAllInChildren<MeshRenderer>().Select(static r => $"{r.Name}:{r.SharedMaterial!.Name}")));
            // Emptied only after it has been compared. The last check uses this as proof that the
            // callback ran, and that it ran before LoadItemDict returned.
            expected = "";
        });
        Assert.True(expected.Length == 0 && !loader.HasProcessingRequest && !item.AssetIsLoaded);
    }
}
