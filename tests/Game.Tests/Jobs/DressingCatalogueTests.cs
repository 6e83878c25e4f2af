using System.Numerics;
using Engine;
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

    /// <summary>
    /// By their colours, which tell clothes apart, but not jewels or who wears a veil. Otherwise people come in what their wish shows, and nobody
    /// knows what they want.
    /// </summary>
    [Theory]
    [InlineData(Female, false, "dress shoes")]
    [InlineData(Male, false, "jacket pants shirt shoes tie")]
    [InlineData(Female, true, "dress")]
    public void An_icon_shows_the_very_thing_that_it_is_said_to_show(RoleGender gender, bool isFriend, string categories)
    {
        using var game = new RunningGame();
        Assert.All(new GameDressupData().GetCategoryDataList(gender, isFriend)!.Where(c => categories.Contains(c.CategoryID, StringComparison.Ordinal)), static c =>
        {
            var icon = ColourOf(c.m_IconNormalPath!);
            var kind = c.ShownItem[..(c.ShownItem.IndexOf(c.CategoryID, StringComparison.Ordinal) + c.CategoryID.Length)];
            var things = RunningGame.The<LumoAssetControl>().ConfigHolder!.ItemHolderDic.Keys
                .Where(id => id.StartsWith(kind + "_0", StringComparison.Ordinal) && Resources.Exists<Sprite>($"Sprite/dress/{id}"));
            Assert.Equal(c.ShownItem, things.MinBy(id => Vector3.Distance(icon, ColourOf($"Sprite/dress/{id}"))));
        });
    }

    /// <summary>The mean one, without the white edge of stickers.</summary>
    private static Vector3 ColourOf(string picture)
    {
        var sprite = Resources.Load<Sprite>(picture)!;
        var (sum, count) = (Vector3.Zero, 0);
        for (var y = (int)sprite.Part.Y; y < (int)(sprite.Part.Y + sprite.Part.Height); y++)
            for (var x = (int)sprite.Part.X; x < (int)(sprite.Part.X + sprite.Part.Width); x++)
            {
                var pixel = sprite.Texture.Pixels.AsSpan((y * sprite.Texture.Width + x) * 4, 4);
                if (pixel[3] <= 250 || Math.Min(pixel[0], Math.Min(pixel[1], pixel[2])) > 244) continue;
                sum += new Vector3(pixel[0], pixel[1], pixel[2]);
                count++;
            }
        return sum / count;
    }
}
