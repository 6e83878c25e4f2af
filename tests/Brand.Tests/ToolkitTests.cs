/*
 * Checks the toolkit's helpers against worked values: texts, colours, moments, weighted chance,
 * pictures, the scene tree, rays, ranges, singletons and shader groups. The tests share no
 * results, since xUnit makes a new instance, and with it a new headless host, for each case. Where
 * a helper's effect shows only once a frame has ended, the test advances that host by one frame
 * before it looks again.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.App.MaterialGroups;
using Zelvora.Data;

namespace Lumora.Tests;

public sealed class ToolkitTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The last digit picks the ending (22 gives nd, 43 gives rd) unless the last two digits are in
    /// the teens: 12 and 111 take th.
    /// </summary>
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(12, "12th")]
    [InlineData(22, "22nd")]
    [InlineData(43, "43rd")]
    [InlineData(50, "50th")]
    [InlineData(111, "111th")]
    public void Ranks_read_as_one_says_them(int rank, string text) => Assert.Equal(text, QVTool.RankSuffix(rank));

    /// <summary>
    /// The result is the visible part of the picture as offset and size in fractions. At 200 by 100
    /// in a square frame, the height fits and half the width shows, so w is 0.5 and x is (1 - 0.5)
    /// / 2 = 0.25.
    /// </summary>
    [Theory]
    [InlineData(200, 100, 0, 0.25f, 1, 0.5f)]
    [InlineData(100, 200, 0.25f, 0, 0.5f, 1)]
    public void A_square_picture_fills_a_frame_and_loses_as_much_on_both_sides(float width, float height, float x, float y, float w, float h) =>
        Assert.Equal(new Vector4(x, y, w, h), QVTool.AutoAdaptImage(new Vector2(width, height), new Vector2(300)));

    /// <summary>
    /// Three or four digits are doubled one by one, so f089 becomes FF008899, and a missing alpha
    /// becomes FF. Empty text and text that is not hexadecimal, such as pink, give opaque white
    /// instead of an error.
    /// </summary>
    [Theory]
    [InlineData("F08", "FF0088FF")]
    [InlineData("f089", "FF008899")]
    [InlineData("7FD8BE", "7FD8BEFF")]
    [InlineData("7FD8BE40", "7FD8BE40")]
    [InlineData("", "FFFFFFFF")]
    [InlineData("pink", "FFFFFFFF")]
    public void Colours_are_written_and_read(string text, string written) => Assert.Equal(written, QVTool.ColorToString(QVTool.StringToColor(text)));

    [Fact]
    public void Texts_mean_the_same_in_every_country()
    {
        var before = CultureInfo.CurrentCulture;
        // German writes 1.5 with a comma, which would clash with the commas between the components
        // if the helpers followed the current culture.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            // The default text of 1e-7 has an exponent, so the round trip covers that notation
            // too.
            var place = new Vector3(1.5f, -2, 1e-7f);
            Assert.Equal(place, QVTool.CreateVecotr3(QVTool.Vector3ToString(place)));
            Assert.Equal("[Min - .5 , Max - 2]", new Lumora.App.Range(0.5f, 2).ToString());
        }
        finally
        {
            // The culture belongs to the thread, which later tests may use, so it is put back even
            // when an assertion fails.
            CultureInfo.CurrentCulture = before;
        }
        // Incomplete text gives the zero vector as a whole: the readable 1 and 2 of the last one
        // are not kept.
        Assert.Equal((Vector3.Zero, Vector3.Zero, Vector3.Zero), (QVTool.CreateVecotr3(""), QVTool.CreateVecotr3("("), QVTool.CreateVecotr3("(1, 2)")));
    }

    /// <summary>
    /// January and July differ in their offset from UTC wherever clocks change, and 2126 lies
    /// beyond the range of 32-bit seconds.
    /// </summary>
    [Theory]
    [InlineData("2026-01-15T12:00:00Z")]
    [InlineData("2026-07-15T12:00:00Z")]
    [InlineData("2126-07-15T12:00:00Z")]
    public void Moments_come_back_in_summer_and_in_winter(string text)
    {
        var moment = DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
        var stored = QVTool.ConvertDateTime(moment.ToLocalTime());
        Assert.Equal(new DateTimeOffset(moment).ToUnixTimeSeconds(), stored);
        Assert.Equal(moment, QVTool.StringConverToDateTime($"{stored}").ToUniversalTime());
        // Empty text stands for the epoch itself, with no shift to local time, while a number too
        // large for a date throws.
        Assert.Equal(new DateTime(1970, 1, 1), QVTool.StringConverToDateTime(""));
        Assert.Throws<OverflowException>(() => QVTool.StringConverToDateTime("999999999999999999"));
    }

    [Fact]
    public void Weights_decide_and_nothing_without_weight_is_drawn()
    {
        int[] counts = new int[4];
        for (var i = 0; i < 4000; i++) counts[QVRandom.RandomByWeight([0, 1, 0, 3])]++;
        Assert.Equal((0, 0), (counts[0], counts[2]));
        // Index 3 has 3 of 4 parts of the weight, so about 3000 of 4000 draws. The standard
        // deviation is near 27, which makes a miss by 200 practically impossible.
        Assert.InRange(counts[3], 2800, 3200);
        // With no weights, or only zeros, the answer is index 0, so a caller can't tell that from
        // a real draw of the first entry.
        Assert.Equal((0, 0, 2), (QVRandom.RandomByWeight([]), QVRandom.RandomByWeight([0, 0]), QVTool.RandomByWeight([0, 0, 5])));
        // The upper bound is exclusive: Range(2, 4) gives 2 or 3.
        Assert.All(Enumerable.Range(0, 100), static _ => Assert.InRange(QVRandom.Range(2, 4), 2, 3));
    }

    private enum Flower
    {
        [EnumDesc("red", "for love")] Rose,
        Nettle,
    }

    [Fact]
    public void Members_have_descriptions_and_nodes_have_keys()
    {
        // Index 1 picks the second description; a member without the attribute yields an empty
        // text.
        Assert.Equal(("for love", ""), (QVEnum.Get(Flower.Rose, 1), QVEnum.Get(Flower.Nettle)));
        var node = DataElement.Parse("""{"day": 3, "list": [1]}""");
        Assert.True(QVTool.JSContainsKey(node, "day"));
        // A null node, an array and a number all answer false instead of throwing.
        Assert.False(QVTool.JSContainsKey(null, "day") || QVTool.JSContainsKey(node["list"], "day") || QVJsonExtensions.ContainsKey(node["day"], "day"));
    }

    [Fact]
    public void A_damaged_picture_leaves_the_old_one()
    {
        var file = Path.Combine(Host.Settings.DataFolder, "photo.png");
        var image = new SceneObject("Frame", new SceneObject("Canvas").Add<Canvas>().Object).Add<Image>();
        // Nothing has been written yet, so this is the case of a missing picture.
        Assert.False(QVTool.SetImageSprite(image, file, new Vector2(100)));
        var png = PngWriter.Encode(new Texture(40, 20, [.. Enumerable.Repeat((byte)200, 40 * 20 * 4)]));
        File.WriteAllBytes(file, png);
        Assert.True(QVTool.SetImageSprite(image, file, new Vector2(100)));
        // The picture keeps its proportions inside the limit: 40 by 20 grows by 100 / 40 = 2.5 to
        // 100 by 50.
        Assert.Equal(new Vector2(100, 50), image.Rect.Size);
        var shown = image.Sprite;
        Assert.Equal(200, shown!.Texture.Pixels[0]);
        // A PNG's signature and header chunk take 33 bytes, so 40 bytes still tell the size but
        // lack the pixels. The failure thus comes late, and the old sprite must survive it.
        File.WriteAllBytes(file, png[..40]);
        Assert.False(QVTool.SetImageSprite(image, file, new Vector2(100)));
        Assert.Same(shown, image.Sprite);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Children_go_at_the_frames_end_and_hidden_ones_may_stay(bool sparesHidden, int left)
    {
        var parent = new SceneObject("Parent");
        _ = new SceneObject("Seen", parent);
        new SceneObject("Hidden", parent).SetActive(false);
        if (sparesHidden) QVTool.RemoveAllChildren(parent);
        else LumoTransformExtensions.RemoveAllChildren(parent.Transform);
        // Removal waits for the end of the frame, so both children still count here. Code that
        // refills a parent at once will see old and new children together.
        Assert.Equal(2, parent.ChildCount);
        _host.Frames(1);
        Assert.Equal(left, parent.ChildCount);
    }

    [Fact]
    public void Coordinates_layers_and_names_reach_the_right_ones()
    {
        var root = new SceneObject("A");
        var middle = new SceneObject("B", root);
        var deep = new SceneObject("C", middle);
        root.Transform.Position = new Vector3(1, 1, 1);
        middle.SetActive(false);
        deep.Transform.Set_X(5);
        QVPosition.AddLocal_Y(deep.Transform, 2);
        LumoTransformExtensions.Add_Z(deep.Transform, 3);
        // C starts at its root's (1, 1, 1). X is set to 5, Y grows by 2 and Z by 3, which gives
        // (5, 3, 4); less the root's position, that is (4, 2, 3) locally.
        Assert.Equal((new Vector3(5, 3, 4), new Vector3(4, 2, 3)), (deep.Transform.Position, deep.Transform.LocalPosition));
        LumoTransformExtensions.SetChildLayer(root.Transform, 3);
        // The layer goes to all descendants, even below the inactive B, but not to the root it was
        // called on.
        Assert.Equal((0, 3, 3), (root.Layer, middle.Layer, deep.Layer));
        // The two searches differ: GetChild finds C two levels down under the inactive B, the
        // other returns null.
        Assert.Equal(("A/B/C", deep, null), (CommonTransform.GetSceneObjectPath(deep), CommonTransform.GetChild(root, "C"), QVTool.GetSceneobjectInChildren(root, "C")));
        deep.Transform.SetZero();
        Assert.Equal(root.Transform.Position, deep.Transform.Position);
        SceneObject? gone = deep;
        QVTool.DestroySceneObject(ref gone);
        _host.Frames(1);
        Assert.True(gone is null && deep.IsDestroyed);
    }

    [Theory]
    [InlineData(-50, 10, true, true)]
    [InlineData(-150, 10, false, true)]
    [InlineData(-50, 3, true, false)]
    public void Rays_reach_as_far_as_they_should(float z, float x, bool isNear, bool isHit)
    {
        var camera = new SceneObject("Camera").Add<Camera>(static c => c.Clear = ClearMode.Color);
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new Vector3(x - 10, 0, z);
        var collider = wall.Add<BoxCollider>(static b => b.Size = new Vector3(6, 6, 0.1f));
        var point = camera.WorldToScreen(new Vector3(0, 0, z));
        // The wall is 6 wide and centred at x - 10. For x = 10 it lies across the ray; for x = 3
        // it spans -10 to -4 and is missed. A wall 150 away is out of reach for GetColliderHit and
        // IsTouchUICollider, but not for the other three.
        Assert.Equal(isNear && isHit, QVCollider.GetColliderHit(collider, point).Collider == collider);
        Assert.Equal(isHit, QVCollider.IsTouchCollider(camera, collider, point));
        Assert.Equal(isHit ? 1 : 0, QVCollider.GetHitList<BoxCollider>(point).Count);
        Assert.Equal(isHit, QVCollider.GetTouchHit(new Vector3(0.5f, 0.5f, 0)).Collider is not null);
        Assert.Equal(isNear && isHit, QVCollider.IsTouchUICollider(collider, Vector3.Zero));
        var depth = QVTool.GetSceneSize(camera, z);
        Assert.Equal(camera.Aspect, depth.X / depth.Y, 0.001f);
    }

    [Fact]
    public void A_range_holds_its_value()
    {
        var range = new Lumora.App.Range(2, 5, 9);
        // The arguments are minimum, maximum and current value; 9 is clamped to the maximum 5.
        Assert.Equal(5, range.current);
        range.current = 1;
        range.Offset(10);
        // Setting 1 clamps to 2. Offset then moves only the bounds, so the current value stays at
        // 2, outside 12 to 15, until it is next set. Percentage is (13.5 - 12) / 3 = 0.5.
        Assert.Equal((12, 15, 2, 0.5f), (range.min, range.max, range.current, range.Percentage(13.5f)));
        range[2] = 4;
        Assert.Equal((12, 12), (range.current, range.Clone()[2]));
        range.Negate();
        range.Spread(2);
        // Negating turns 12 to 15 into -15 to -12, and a spread of 2 adds 1 at each end. The
        // bounds themselves count as contained.
        Assert.Equal((-16, -11, true), (range.min, range.max, range.Contains(-16)));
        // Bounds given in the wrong order are swapped.
        Assert.Equal((2, 5, 2), (new Lumora.App.Range(new Vector2(5, 2)) is var r ? r.min : 0, r.max, r.current));
        // Zero over zero gives 0, not NaN.
        Assert.Equal(0, new Lumora.App.Range(0, 0).MinToMaxRatio);
    }

    private sealed class Table : Singleton<Table>
    {
        public static int Fills;

        public override void Init()
        {
            // Only the first filling fails, which shows whether the broken instance is kept or
            // replaced.
            if (++Fills == 1) throw new InvalidOperationException("Not yet");
        }
    }

    [Fact]
    public void A_table_that_could_not_fill_itself_is_made_anew()
    {
        Assert.Throws<InvalidOperationException>(Table.GetInstance);
        Assert.Same(Table.GetInstance(), Table.GetInstance());
        // One failed and one successful filling; the later calls reuse the second instance.
        Assert.Equal(2, Table.Fills);
    }

    [Fact]
    public void Groups_tell_which_settings_matter()
    {
        var material = new Material("Cloth");
        Assert.Null(GroupShaderUtil.DecalLayerPropertyGroup.GetEnabledSubNames(material));
        material.Switch("_DECAL_LAYER_2", true);
        // Switching on layer 2 also brings in the names of layer 1. With no layer on, the result
        // is null, not an empty list.
        Assert.Equal(["_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2"], GroupShaderUtil.DecalLayerPropertyGroup.GetEnabledSubNames(material)!);
        GroupShaderUtil.SetupMaterialWithRenderingMode(material, GroupShaderRenderingMode.Transparent, resetQueue: true);
        Assert.Equal((true, 10), (material.IsSeeThrough, material.GetFloat("_DstBlend")));
        Assert.Null(GroupShaderUtil.AlphaTestPropertyGroup.GetEnabledSubNames(material));
    }
}
