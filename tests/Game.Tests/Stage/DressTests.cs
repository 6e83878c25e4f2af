/*
 * Dresses temporary bride and groom figures in the shipped clothes and checks the outcome on their
 * layers, meshes and scene objects. One test makes random changes to a whole wardrobe; the others
 * put on chosen pieces and measure what is drawn. Where pieces have to adapt to each other,
 * GameCoupleControl.FitTogether is called after AddDressItem and before measuring. The small
 * helpers at the end count objects and renderers, to show whether clothes leave anything behind.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>With the clothes that the game ships.</summary>
public sealed class DressTests : IDisposable
{
    /// <summary>
    /// The layers that must be covered after each change, even when the piece that covered one of
    /// them has just been removed.
    /// </summary>
    private const LumoDressCoverLayer MustBeCovered =
        LumoDressCoverLayer.Head_Skin | LumoDressCoverLayer.Head_Hair | LumoDressCoverLayer.Body | LumoDressCoverLayer.Dress | LumoDressCoverLayer.Bottom_Shoes;

    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Girl")]
    [InlineData("Boy")]
    public void However_clothes_are_changed_nobody_is_bare_or_wears_two_things_in_one_place(string role)
    {
        var person = The<LumoRoleControl>().CreateTempRole(role, role, null)!;
        var config = The<LumoAssetControl>().ConfigHolder!;
        var wardrobe = config.ItemHolderDic.Values.Where(i => i.modelHolders[0].assetPath.StartsWith($"Role/{role}/", StringComparison.OrdinalIgnoreCase)).ToList();
        var random = new Random(7);
        // The number of objects apart from the skinned renderers. Clothes may change the
        // renderers, but this difference has to stay the same, or a change has left objects behind
        // or taken too many away.
        var empty = CountObjects(person) - Renderers(person);
        var times = new List<double>();
        for (var change = 0; change < 100; change++)
        {
            var worn = person.Dress.GetAllDressIds();
            var watch = Stopwatch.StartNew();
            if (random.Next(3) == 0) person.Dress.RemoveDressItem(worn[random.Next(worn.Count)]);
            else person.Dress.AddDressItem([.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => wardrobe[random.Next(wardrobe.Count)].id).Distinct()]);
            // Stopped before the frame is run, so only the change of clothes is timed.
            times.Add(watch.Elapsed.TotalMilliseconds);
            _game.Player.Frames(1);

            var layers = person.Dress.GetAllDressIds().ConvertAll(id => config.ItemHolderDic[id].CoverLayer);
            var covered = layers.Aggregate(LumoDressCoverLayer.None, static (all, layer) => all | layer);
            Assert.Equal(MustBeCovered, covered & MustBeCovered);
            // The sum of the single bit counts equals the bit count of the union only if no two
            // pieces share a layer. Pieces covering 011 and 110 would give 4 against 3.
            Assert.Equal(layers.Sum(static l => int.PopCount((int)l)), int.PopCount((int)covered));
            Assert.Equal(empty, CountObjects(person) - Renderers(person));
            Assert.All(person.Object.GetAllInChildren<SkinnedRenderer>(), static r => Assert.DoesNotContain(null, r.Bones));
        }
        // The median must fit into one frame at 60 per second, about 16.7 milliseconds. A few slow
        // changes, such as first loads, do not decide the result.
        Assert.InRange(times.Order().ElementAt(times.Count / 2), 0, 1000 / 60d);
    }

    [Fact]
    public void Coats_hide_what_would_show_through_them()
    {
        var groom = The<LumoRoleControl>().CreateTempRole("Boy", "Boy", null)!;
        int DrawnParts() => groom.Dress.GetDressItemsByCategory("top")[0].ItemRenderers[0].SharedMaterials.Length;
        // Both coats go onto the same groom, so the second round also shows that a part hidden
        // under the first coat is drawn again.
        foreach (var (coat, parts) in (ReadOnlySpan<(string, int)>)[("boy_outfitter_009", 1), ("boy_outfitter_011", 2)])
        {
            groom.Dress.AddDressItem(["boy_top_009", coat]);
            GameCoupleControl.FitTogether(groom);
            Assert.Equal(parts, DrawnParts());
        }
    }

    [Fact]
    public void A_gown_stands_on_the_ground_by_a_shadow_that_is_seen_around_it()
    {
        var bride = The<LumoRoleControl>().CreateTempRole("Girl", "Girl", null)!;
        // Half the width of the shadow, so that it can be compared with the hem, which is measured
        // from the middle to the farthest point in X.
        float Shadow() => bride.Shadow!.Transform.LocalScale.X / 2;
        var feet = Shadow();
        bride.Dress.AddDressItem("bride_dress_004_01");
        var hem = bride.Dress.GetDressItem("bride_dress_004_01")!.ItemRenderers.Max(static r => r.Mesh!.Points.Max(static p => p.X));
        Assert.InRange(Shadow(), hem * 2, hem * 3);
        bride.Dress.RemoveDressItem("bride_dress_004_01");
        Assert.Equal(feet, Shadow());
    }

    [Fact]
    public void Veils_and_jewels_lie_on_whatever_hair_covers_their_place()
    {
        var bride = The<LumoRoleControl>().CreateTempRole("Girl", "Girl", null)!;
        bride.Dress.AddDressItem(["bride_veil_002_01", "bride_earrings_001_01", "bride_necklaces_001_01"]);
        // Vector3.Max works on each axis separately, so the result is the upper corner of a box
        // around the piece and need not be one of its points. It reads the mesh that is drawn,
        // where a shift caused by the hair shows.
        Vector3 End(string id) => bride.Dress.GetDressItem(id)!.ItemRenderers.Select(static r => r.MeshToDraw!.Points.Aggregate(Vector3.Max)).Aggregate(Vector3.Max);
        var (tops, ears, fronts) = (new List<float>(), new List<Vector3>(), new List<float>());
        // A headscarf, an updo, a cloud of curls and long waves.
        foreach (var hair in (ReadOnlySpan<string>)["bride_hair_010_001", "bride_hair_004_001", "bride_hair_003_001", "bride_hair_001_001"])
        {
            bride.Dress.AddDressItem(hair);
            GameCoupleControl.FitTogether(bride);
            tops.Add(End("bride_veil_002_01").Y);
            ears.Add(End("bride_earrings_001_01"));
            fronts.Add(End("bride_necklaces_001_01").Z);
        }
        // The indexes follow the order of the hair above: 0 headscarf, 1 updo, 2 curls, 3 long
        // waves. The updo is the base for most comparisons. The necklace lies equally far forward
        // with the last three; only the scarf pushes it out, as checked at the end.
        Assert.Equal((fronts[1], fronts[1]), (fronts[2], fronts[3]));
        Assert.InRange(tops[3] - tops[1], 0, 0.01f);
        Assert.InRange(tops[1] - tops[0], 0.005f, 0.03f);
        Assert.InRange(tops[2] - tops[1], 0.03f, 0.06f);
        Assert.InRange(ears[2].Z - ears[1].Z, 0.05f, 0.07f);
        Assert.InRange(ears[3].Z - ears[2].Z, 0.02f, 0.04f);          // waves reach further over the cheeks than curls
        Assert.InRange(ears[0].Z - ears[1].Z, 0.05f, 0.12f);
        Assert.InRange(ears[0].X - ears[1].X, -0.08f, 0.01f);         // pinned on the scarf: farther out they would hang in the air
        Assert.InRange(fronts[0] - fronts[1], 0.01f, 0.1f);
    }

    private static int CountObjects(LumoRoleEntity person) => Count(person.Object);

    private static int Count(SceneObject o) => 1 + Enumerable.Range(0, o.ChildCount).Sum(i => Count(o.Child(i)));

    /// <summary>
    /// Inactive renderers are included because Count also visits inactive children; otherwise
    /// hidden clothes would upset the difference.
    /// </summary>
    private static int Renderers(LumoRoleEntity person) => person.Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true).Count;
}
