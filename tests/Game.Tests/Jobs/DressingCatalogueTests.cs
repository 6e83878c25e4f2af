using System.Numerics;
using Game.Jobs;
using Lumora.Content;
using static Game.Jobs.RoleGender;

namespace Game.Tests;

public sealed class DressingCatalogueTests
{
    [Theory]
    [InlineData(Female, false, "dress earrings necklaces shoes veil")]
    [InlineData(Female, true, "dress earrings necklaces shoes bouquets")]
    [InlineData(Male, false, "jacket pants shirt shoes tie")]
    [InlineData(Male, true, "jacket pants shirt shoes tie")]
    [InlineData(None, false, null)]
    public void Everybody_has_their_categories(RoleGender gender, bool isFriend, string? categories)
    {
        Assert.Equal(categories?.Split(' '), new GameDressupData().GetCategoryDataList(gender, isFriend)?.Select(static c => c.CategoryID));
    }

    [Fact]
    public void A_catalogue_answers_for_the_list_that_was_asked_for_last()
    {
        var data = new GameDressupData();
        Assert.Equal((true, false), (Has("veil"), Has("jacket")));
        data.GetCategoryDataList(Male, false);
        data.GetCategoryDataList(None, false);
        Assert.Equal((false, true), (Has("veil"), Has("jacket")));
        data.GetCategoryDataList(Female, true);
        Assert.Equal("Sprite/Category/ico_bridesmaid_flower", data.GetCategoryData("bouquets")?.m_IconNormalPath);

        bool Has(string category) => data.GetCategoryData(category) is not null;
    }

    [Fact]
    public void Bouquets_lie_in_square_cells_and_none_of_them_is_number_0()
    {
        Assert.Equal((126, 165), Cell(null));
        Assert.Equal((126, 126), Cell("bouquets"));
        Assert.Equal(Enumerable.Range(1, 9), GameDressupData.GetBridemaidsBouquets().Select(static b => b.index));

        static (float, float) Cell(string? category) => GameDressupData.GetGridInfo(category).cellSize is Vector2 cell ? (cell.X, cell.Y) : default;
    }

    /// <summary>The hand shows it to whoever hesitates.</summary>
    [Theory]
    [InlineData(Female, false)]
    [InlineData(Male, false)]
    [InlineData(Female, true)]
    public void What_an_icon_shows_can_be_had(RoleGender gender, bool isFriend)
    {
        using var game = new RunningGame();
        var offers = RunningGame.The<LumoAssetControl>().ConfigHolder!.ItemHolderDic;
        Assert.All(new GameDressupData().GetCategoryDataList(gender, isFriend)!.Where(static c => c.CategoryID != "bouquets"), c =>
            Assert.Equal(c.CategoryID, offers[c.ShownItem].Category!.id));
        Assert.All(new GameMakeupData().GetMakeupCategoryList(gender)!, c => Assert.True(
            new GameMakeupData().GetMakeupItemList(c.Category)!.Any(i => i.GetItemOnlyId() == c.ShownItem) || offers[c.ShownItem].Category!.id == "hair"));
    }
}
