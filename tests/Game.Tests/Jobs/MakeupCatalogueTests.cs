using Game.Jobs;
using static Game.Jobs.GameMakeupCategory;

namespace Game.Tests;

public sealed class MakeupCatalogueTests
{
    [Theory]
    [InlineData(Hair, 10, 1, "_010")]
    [InlineData(HairBoy, 10, 1, "_010")]
    [InlineData(Lipstick, 9, 1, "Sprite/lipstick/lipstick_009")]
    [InlineData(Eyecolor, 9, 1, "Sprite/eyes/eye_009")]
    [InlineData(Eyelash, 9, 1, "Sprite/eyelash/eyelash_009")]
    [InlineData(Eyebrow, 9, 1, "Sprite/brow/boy_brow_009")]
    [InlineData(Beard, 10, 0, "Sprite/beards/beards_009")]
    [InlineData(Moustache, 10, 0, "Sprite/moustache/boy_moustache_009")]
    [InlineData(Eyeshadow, null, 0, "")]
    public void Every_category_has_its_items(GameMakeupCategory category, int? count, int first, string lastPicture)
    {
        var items = new GameMakeupData().GetMakeupItemList(category);
        Assert.Equal(count, items?.Count);
        if (items is null) return;
        Assert.Equal(($"{category}_{first}", lastPicture), (items[0].GetItemOnlyId(), items[^1].GetIconPath()));
    }

    [Fact]
    public void A_catalogue_serves_whoever_asked_first()
    {
        var data = new GameMakeupData();
        Assert.Null(data.GetMakeupCategoryList(RoleGender.None));
        Assert.Equal([HairBoy, Beard, Eyebrow, Moustache], data.GetBoyCategoryList().Select(static c => c.Category));
        Assert.Same(data.GetBoyCategoryList(), data.GetGirlCategoryList());
        Assert.Null(data.GetMakeupCategoryData(Lipstick));
    }

    [Fact]
    public void A_record_keeps_one_choice_of_each_category_and_its_copy_is_its_own()
    {
        var record = MakeupRoleData.GetDefaultData();
        var copy = record.Clone();
        record.SetItemData(new(Lipstick, 4));
        record.SetItemData(new(Painting, 2));
        Assert.Equal((4, 9, 0, 8), (record.GetItemData(Lipstick)!.index, record.MakeupDataList.Count, copy.GetItemData(Lipstick)!.index, copy.MakeupDataList.Count));
    }

    [Fact]
    public void A_wish_for_certain_make_up_is_never_an_excluded_one()
    {
        var others = Enumerable.Range(0, 10).Where(static i => i != 6).Select(static i => $"Beard_{i}").ToList();
        var wish = TaskWishes.GetMakeUpAviableTarget(Beard, others)!;
        Assert.Equal(("Beard_6", "Sprite/beards/beards_006"), (wish.TargetItem, wish.IconName));
        Assert.Null(TaskWishes.GetMakeUpAviableTarget(Beard, [.. others, "Beard_6"]));
        Assert.Null(TaskWishes.GetMakeUpAviableTarget(Eyeshadow, []));
    }
}
